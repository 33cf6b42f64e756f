/*
 * Defines partners 501 to 508, spread over lists 11, 12 and 13, and computes them when the module
 * is first imported. Partners 503 and 507 sit in two lists at once, so the lists overlap and their
 * sizes do not add up to eight. The helpers called inside an entry fix the terms of an offer and
 * how it is used; merchant() completes it with an id and, where the access kind uses it, the
 * partner's site. Ids are written by hand, and member-partners.ts refers to them by number.
 */
import { card, gift, less, link, percent, personalCode, quvo, sharedCode, upTo } from '../offers';
import { merchant, place } from './merchant';

/**
 * The favourites of member 70232 run over 501 to 508, so dropping an entry leaves an id there
 * without a partner. Partner 501 shows the two extras an offer can carry: conditions, given as
 * HTML in both languages, and a shop product, whose access has an empty url instead of the site.
 * Partner 508 has zero personal codes, yet its offer still says that a code is needed. For 502 the
 * discount of 15 euros is stored as 1500 cents under id 50202. The 20 percent of 506 is a maximum,
 * since upTo() leaves isFixed false.
 */
export const home = [
  merchant(
    501,
    'Maison Verlinde',
    place('Veldstraat 41', '9000', 'Gent', 51.0512, 3.7224),
    [11],
    ['Des meubles en chêne qui passent les générations', 'Eikenhouten meubelen voor generaties'],
    [
      percent(12)('sur tous les meubles', 'op alle meubelen', card, {
        conditions: {
          fr: '<p>Sur présentation de la carte. Non cumulable avec les soldes.</p>',
          nl: '<p>Op vertoon van de kaart. Niet cumuleerbaar met de solden.</p>',
        },
      }),
      percent(8)(
        'sur les cartes cadeaux',
        'op cadeaukaarten',
        quvo({
          product: 9011,
        }),
      ),
    ],
    { tags: [1, 2] },
  ),
  merchant(
    502,
    'Planche & Clou',
    place('Rue Saint-Gilles 112', '4000', 'Liège', 50.6393, 5.5664),
    [11],
    ['Tout pour bricoler, et quelqu’un qui vous explique', 'Alles om te klussen, met uitleg erbij'],
    [
      percent(10)('sur l’outillage', 'op gereedschap', sharedCode('CLOU10'), { daysLeft: 24 }),
      less(15)('dès 100 € d’achat', 'vanaf € 100', card),
    ],
  ),
  merchant(
    503,
    'Atelier Lumen',
    place('Chaussée de Charleroi 87', '1060', 'Bruxelles', 50.8297, 4.3552),
    [11, 13],
    [
      'Des lampes dessinées et soudées à Saint-Gilles',
      'Lampen, getekend en gesoldeerd in Sint-Gillis',
    ],
    [percent(15)('sur la première commande', 'op uw eerste bestelling', personalCode(60))],
    { tags: [1], isNew: true },
  ),
  merchant(
    504,
    'Groene Vinger',
    place('Adegemstraat 23', '2800', 'Mechelen', 51.0228, 4.4769),
    [12],
    [
      'Plantes d’intérieur livrées en pot, jamais en carton',
      'Kamerplanten, met pot en al aan huis',
    ],
    [
      gift(9)(
        'un sachet de graines et son terreau',
        'een zakje zaden met potgrond',
        sharedCode('ZAAD'),
      ),
    ],
    { tags: [2] },
  ),
  merchant(
    505,
    'Pépinière du Bocq',
    place('Rue du Redeau 54', '5530', 'Yvoir', 50.3273, 4.8806),
    [12],
    ['Arbres et haies qui aiment notre climat', 'Bomen en hagen die van ons klimaat houden'],
    [percent(10)('sur les arbres fruitiers', 'op fruitbomen', card, { daysLeft: 75 })],
    { tags: [1, 2, 4] },
  ),
  merchant(
    506,
    'Elektro Hendrickx',
    place('Demerstraat 60', '3500', 'Hasselt', 50.9316, 5.3397),
    [13],
    [
      'Lave-linge et fours, réparés avant d’être remplacés',
      'Wasmachines en ovens: eerst herstellen',
    ],
    [upTo(20)('sur les modèles d’exposition', 'op toonzaalmodellen', link, { daysLeft: 6 })],
    { isFlash: true },
  ),
  merchant(
    507,
    'La Quincaillerie d’Émile et Joséphine, depuis 1911',
    place('Rue de la Clef 18', '59800', 'Lille', 50.6395, 3.0637),
    [11, 13],
    [
      'Poignées, charnières, crochets : trois mille tiroirs, et Joséphine sait où',
      'Klinken, scharnieren, haken: drieduizend laden, en Joséphine weet de weg',
    ],
    [percent(10)('sur tout le magasin', 'op de hele winkel', card)],
    { photos: 5 },
  ),
  merchant(
    508,
    'Zacht Wonen',
    place('Steenstraat 74', '8000', 'Brugge', 51.2073, 3.2221),
    [11],
    ['Lin, laine et coussins qui durent', 'Linnen, wol en kussens die blijven'],
    [less(25)('dès 150 € d’achat en ligne', 'vanaf € 150 online', personalCode(0))],
    { photos: 0 },
  ),
];
