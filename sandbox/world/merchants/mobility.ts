/*
 * Lists the six partners 551 to 556 of list 61; 551 is in list 43 too. Besides ordinary shops it
 * holds two partners without an address of their own, 553 and 555, written with empty strings and
 * zero coordinates. merchant() treats those as Belgian because an empty postcode is not longer
 * than four characters.
 */
import { card, gift, less, link, percent, personalCode, sharedCode } from '../offers';
import { merchant, place } from './merchant';

/**
 * The five outlets of 553 get the ids 55301 to 55305 in the order written, so inserting one shifts
 * those after it. The last has an address but zero coordinates, unlike the other four. Partner 555
 * has neither address nor outlets, and its empty phone replaces the number that would be generated
 * from its id. The second offer of 551 needs 5000 points, far above the other thresholds in these
 * lists. Euro amounts become cents: the 200 of 554 is stored as 20000.
 */
export const mobility = [
  merchant(
    551,
    'Cyclo Sambre',
    place('Quai de Brabant 20', '6000', 'Charleroi', 50.4052, 4.4376),
    [61, 43],
    ['Vélos de ville, montés et réglés sur place', 'Stadsfietsen, ter plaatse gemonteerd'],
    [
      percent(10)('sur les vélos électriques', 'op elektrische fietsen', card),
      gift(25)('le premier entretien', 'het eerste onderhoud', card, { points: 5000 }),
    ],
    { tags: [2] },
  ),
  merchant(
    552,
    'Garage Goossens',
    place('Mechelsesteenweg 201', '1800', 'Vilvoorde', 50.9314, 4.4386),
    [61],
    ['Pneus, freins, et un prix dit d’avance', 'Banden, remmen, en een prijs vooraf'],
    [
      percent(15)('sur le changement de pneus', 'op bandenwissel', personalCode(80), {
        daysLeft: 30,
      }),
    ],
  ),
  merchant(
    553,
    'Pare-brise Express',
    place('', '', '', 0, 0),
    [61],
    ['Un éclat ? Réparé en trente minutes', 'Een ster? In dertig minuten hersteld'],
    [gift(40)('les essuie-glaces neufs', 'nieuwe ruitenwissers', card)],
    {
      tags: [4],
      photos: 4,
      outlets: [
        place('Boulevard Industriel 9', '1070', 'Anderlecht', 50.8203, 4.2986),
        place('Noorderlaan 77', '2030', 'Antwerpen', 51.2493, 4.4166),
        place('Rue de l’Expansion 4', '4460', 'Grâce-Hollogne', 50.6437, 5.4661),
        place('Kortrijksesteenweg 1122', '9051', 'Gent', 51.0123, 3.6882),
        place('Chaussée de Marche 510', '5100', 'Jambes', 0, 0),
      ],
    },
  ),
  merchant(
    554,
    'Bakfiets & Zonen',
    place('Plantin en Moretuslei 61', '2018', 'Antwerpen', 51.2111, 4.4223),
    [61],
    [
      'Trois enfants et les courses, sans essence',
      'Drie kinderen en de boodschappen, zonder benzine',
    ],
    [less(200)('sur un vélo cargo', 'op een bakfiets', sharedCode('BAK200'))],
    { tags: [2, 3], isNew: true },
  ),
  merchant(
    555,
    'Autopartage Trèfle',
    place('', '', '', 0, 0),
    [61],
    ['Une voiture au coin de la rue, à l’heure', 'Een auto om de hoek, per uur'],
    [gift(20)('vingt euros de trajets', 'twintig euro aan ritten', link)],
    { tags: [2], photos: 2, phone: '' },
  ),
  merchant(
    556,
    'Station Lavage Étincelle',
    place('Avenue de France 52', '59600', 'Maubeuge', 50.2786, 3.9727),
    [61],
    ['La voiture brille, l’eau est recyclée', 'De auto blinkt, het water wordt hergebruikt'],
    [percent(30)('sur l’abonnement', 'op het abonnement', card, { daysLeft: 15 })],
  ),
];
