/*
 * Builds eight partners, ids 511 to 518, while the module loads and exports them as one array. An
 * entry hands merchant() a place, list ids, a French and a Dutch phrase, and drafts made by the
 * offer helpers. A draft has no id or link until merchant() calls it with the partner's site. All
 * eight belong to list 21 or 22, and the five-character postcodes of 516 and 518 put those two in
 * France.
 */
import {
  card,
  gift,
  less,
  link,
  percent,
  personalCode,
  printedCoupon,
  quvo,
  sharedCode,
  upTo,
} from '../offers';
import { merchant, place } from './merchant';

/**
 * Text pairs run French then Dutch; swapped texts would still compile but land under the wrong
 * language. Offer ids follow the order in the array: for 515 the gift becomes 51501, worth 1800
 * cents, and the percentage 51502, so putting an offer in front renumbers the rest. An offer
 * without options runs 200 days, where the first one of 512 has 12. The seeded visits in
 * member-partners.ts name 512 and 515, so those ids have to stay in step.
 */
export const fashion = [
  merchant(
    511,
    'Garde-robe Josée',
    place('Rue de Nimy 31', '7000', 'Mons', 50.4561, 3.9528),
    [21],
    [
      'Des pièces choisies une à une, retouches comprises',
      'Stuk voor stuk gekozen, retouches inbegrepen',
    ],
    [percent(15)('sur la nouvelle collection', 'op de nieuwe collectie', card)],
    { tags: [4] },
  ),
  merchant(
    512,
    'Noordwind',
    place('Adolf Buylstraat 12', '8400', 'Oostende', 51.2286, 2.9175),
    [21],
    ['Cirés et pulls pour la digue', 'Regenjassen en truien voor op de dijk'],
    [
      percent(20)('sur les vestes de pluie', 'op regenjassen', personalCode(1), { daysLeft: 12 }),
      percent(10)('sur le reste du magasin', 'op de rest van de winkel', sharedCode('ZEEWIND10')),
    ],
    { tags: [1], isFlash: true },
  ),
  merchant(
    513,
    'Soulier Bleu',
    place('Rue de Fer 66', '5000', 'Namur', 50.4671, 4.8656),
    [21],
    ['Chausser petits et grands, sans se presser', 'Schoenen voor groot en klein, zonder haast'],
    [less(10)('sur la deuxième paire', 'op het tweede paar', printedCoupon)],
    { tags: [3] },
  ),
  merchant(
    514,
    'Huid & Haar',
    place('Kammenstraat 45', '2000', 'Antwerpen', 51.2169, 4.3996),
    [22],
    ['Coiffeur et soins du visage, sur rendez-vous', 'Kapper en gelaatsverzorging, op afspraak'],
    [percent(20)('sur le premier soin', 'op uw eerste behandeling', card)],
  ),
  merchant(
    515,
    'Parfumerie Céleste',
    place('Galerie de la Reine 9', '1000', 'Bruxelles', 50.8476, 4.3551),
    [22],
    ['Quarante parfums composés à Bruxelles', 'Veertig parfums, in Brussel gecomponeerd'],
    [
      gift(18)(
        'un flacon de voyage dès 60 € d’achat',
        'een reisflacon vanaf € 60',
        sharedCode('CELESTE'),
      ),
      percent(10)(
        'sur les bons d’achat',
        'op waardebonnen',
        quvo({
          family: 340,
        }),
      ),
    ],
    { tags: [1] },
  ),
  merchant(
    516,
    'L’Écharpe d’à côté',
    place('Rue Esquermoise 80', '59800', 'Lille', 50.6386, 3.0604),
    [21],
    [
      'Écharpes, bonnets, gants : la laine du Nord',
      'Sjaals, mutsen, handschoenen: wol uit het noorden',
    ],
    [percent(15)('sur les accessoires', 'op accessoires', link)],
    { isNew: true },
  ),
  merchant(
    517,
    'Tweede Leven',
    place('Diestsestraat 133', '3000', 'Leuven', 50.8806, 4.7061),
    [21],
    ['Vêtements de seconde main, lavés et contrôlés', 'Tweedehands kleding, gewassen en nagekeken'],
    [upTo(30)('sur les jeans et les manteaux', 'op jeans en jassen', sharedCode('<b>LEVEN</b>30'))],
    { tags: [2, 5] },
  ),
  merchant(
    518,
    'Savonnerie des Trois Ponts',
    place('Rue des Récollets 7', '59300', 'Valenciennes', 50.3574, 3.5246),
    [22],
    ['Savon à froid, sans huile de palme', 'Koud bereide zeep, zonder palmolie'],
    [gift(6)('un savon au choix', 'een zeep naar keuze', printedCoupon, { points: 150 })],
    { tags: [2], hasLogo: false },
  ),
];
