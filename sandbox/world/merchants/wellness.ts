/*
 * Holds the partners 571 to 578, divided between lists 81 and 82 without overlap. They are created
 * on import from literal arguments, and the same ids appear in the favourites of member 70232, so
 * both places have to change together. Partner 577 stands for a chain: its own place is empty, and
 * its three addresses are passed as outlets, which merchant() numbers 57701 to 57703.
 */
import {
  card,
  gift,
  less,
  link,
  percent,
  personalCode,
  personalCoupon,
  sharedCode,
  upTo,
} from '../offers';
import { merchant, place } from './merchant';

/**
 * Country is worked out per place, so the outlet of 577 in Lille is FR while the partner itself is
 * BE and gets a Belgian phone number, ending in 13 49. The ligature in the name of 573 does not
 * decompose into o and e, so its slug is optique-bel-il. The two kinds of personal code differ in
 * their link: 571 has 35 codes and links to the site, while the coupon of 576 has 12 codes and an
 * empty url. Entry 574 passes no options and so has no tags, three photos and a logo.
 */
export const wellness = [
  merchant(
    571,
    'Thermes de la Vesdre',
    place('Rue de la Source 16', '4900', 'Spa', 50.4917, 5.8645),
    [81],
    ['Trois bassins chauds, une source froide', 'Drie warme baden, één koude bron'],
    [percent(20)('sur l’entrée de trois heures', 'op drie uur toegang', personalCode(35))],
    { tags: [4], photos: 5 },
  ),
  merchant(
    572,
    'Sauna Berkenhof',
    place('Bosstraat 31', '2950', 'Kapellen', 51.3141, 4.4352),
    [81],
    ['Bouleau, vapeur et silence', 'Berken, stoom en stilte'],
    [gift(15)('le peignoir et les serviettes', 'badjas en handdoeken', card)],
    { tags: [2] },
  ),
  merchant(
    573,
    'Optique Belœil',
    place('Rue d’Ath 5', '7970', 'Belœil', 50.5532, 3.7331),
    [82],
    ['Des montures qui vous ressemblent', 'Monturen die op u lijken'],
    [less(50)('sur une paire complète', 'op een volledige bril', card)],
    { tags: [4] },
  ),
  merchant(
    574,
    'Apotheek De Linde',
    place('Lindestraat 2', '9700', 'Oudenaarde', 50.8448, 3.6058),
    [82],
    ['Conseil, tisanes et tension prise en passant', 'Raad, kruidenthee en even uw bloeddruk'],
    [percent(10)('sur les soins', 'op verzorgingsproducten', card)],
  ),
  merchant(
    575,
    'Yoga au Grenier',
    place('Rue de la Madeleine 40', '7500', 'Tournai', 50.6064, 3.3866),
    [81],
    ['Sous les poutres, dès sept heures', 'Onder de balken, vanaf zeven uur'],
    [gift(14)('le premier cours', 'de eerste les', sharedCode('NAMASTE'))],
    { isNew: true },
  ),
  merchant(
    576,
    'Handen & Voeten',
    place('Sint-Amandsstraat 18', '8800', 'Roeselare', 50.9457, 3.1233),
    [81],
    ['Massage et pédicure, aussi à domicile', 'Massage en pedicure, ook aan huis'],
    [upTo(25)('sur la carte de cinq séances', 'op de vijfbeurtenkaart', personalCoupon(12))],
    { tags: [4], photos: 0 },
  ),
  merchant(
    577,
    'Ouïe Claire',
    place('', '', '', 0, 0),
    [82],
    ['Un test d’audition gratuit, sans engagement', 'Een gratis gehoortest, zonder verplichting'],
    [gift(30)('un an de piles', 'een jaar batterijen', link)],
    {
      outlets: [
        place('Rue Haute 96', '1000', 'Bruxelles', 50.8376, 4.3484),
        place('Groenplaats 21', '2000', 'Antwerpen', 51.2191, 4.4015),
        place('Rue Nationale 44', '59800', 'Lille', 50.6365, 3.0587),
      ],
    },
  ),
  merchant(
    578,
    'L’Herboristerie d’Ève',
    place('Grand-Place 17', '7800', 'Ath', 50.6304, 3.7777),
    [82],
    [
      'Des plantes séchées au grenier, pesées devant vous',
      'Kruiden van de zolder, voor uw ogen gewogen',
    ],
    [
      percent(10)('sur les mélanges du mois', 'op de mengsels van de maand', sharedCode('EVE10'), {
        daysLeft: 27,
      }),
    ],
    { tags: [1, 2] },
  ),
];
