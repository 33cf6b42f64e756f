/*
 * Creates the nine partners 531 to 539 for lists 41, 42 and 43, with 536 in both 41 and 43. It
 * covers the ticket shop more fully than the other merchant lists: vensa() access appears here
 * with a place, with a catalogue alone, with its own url, and with nothing at all. Those fields go
 * straight from the entry into the offer's access, and the partner's site plays no part in them.
 * The remaining offers use cards, codes, coupons, links or the main shop, and merchant() numbers
 * them all in array order.
 */
import {
  card,
  gift,
  link,
  percent,
  personalCode,
  printedCoupon,
  quvo,
  sharedCode,
  upTo,
  vensa,
} from '../offers';
import { merchant, place } from './merchant';

/**
 * Catalogue names are copied as written, so parc and parcs on 531 and PARC on 536 stay three
 * different values. The url of 536 replaces the empty default because vensa() spreads its argument
 * last; 539 passes an empty object and keeps just the type, the shop and the empty url. Partner
 * 533 has three offers, 53301 to 53303, and its gifts of 5 and 4 euros become 500 and 400 cents
 * with points set to 0. Partner 535 combines 40 personal codes with a threshold of 250 points. The
 * ids 531 and 535 also occur in the seeded data of member-partners.ts.
 */
export const leisure = [
  merchant(
    531,
    'Parc des Cimes',
    place('Route de Florenville 14', '6830', 'Bouillon', 49.7936, 5.0672),
    [41],
    ['Un sentier de cordes à vingt mètres du sol', 'Een touwenpad op twintig meter hoogte'],
    [
      percent(20)(
        'sur l’entrée',
        'op de toegang',
        vensa({ place: '7d1f0c52-9a4e-4b1c-8f00-000000000201', catalogue: 'parc' }),
      ),
      percent(25)('sur l’entrée de nuit', 'op de avondtoegang', vensa({ catalogue: 'parcs' }), {
        daysLeft: 40,
      }),
    ],
    { tags: [3], photos: 5 },
  ),
  merchant(
    532,
    'Museum aan de Vaart',
    place('Vaartstraat 9', '2060', 'Antwerpen', 51.2289, 4.4213),
    [41],
    ['La vie des bateliers, à bord', 'Het leven van schippers, aan boord'],
    [percent(50)('sur l’entrée', 'op de toegang', card)],
    { tags: [3, 4] },
  ),
  merchant(
    533,
    'Ciné Palace Meuse',
    place('Avenue des Ardennes 8', '4500', 'Huy', 50.5183, 5.2399),
    [42],
    ['Quatre salles, un balcon, du vrai pop-corn', 'Vier zalen, een balkon, echte popcorn'],
    [
      percent(22)(
        'sur la place de cinéma',
        'op uw bioscoopticket',
        quvo({
          family: 310,
        }),
      ),
      gift(5)('un pop-corn', 'een popcorn', printedCoupon, { points: 0 }),
      gift(4)('une boisson', 'een drankje', printedCoupon, { points: 0 }),
    ],
    { tags: [3] },
  ),
  merchant(
    534,
    'De Kleine Scène',
    place('Leiestraat 21', '8500', 'Kortrijk', 50.8282, 3.2649),
    [42],
    ['Théâtre et chanson pour soixante personnes', 'Theater en lied voor zestig mensen'],
    [percent(15)('sur toute la saison', 'op het hele seizoen', sharedCode('SCENE'))],
    { hasLogo: false },
  ),
  merchant(
    535,
    'Klimzaal Top',
    place('Ambachtenlaan 6', '3000', 'Leuven', 50.8559, 4.7037),
    [43],
    ['Grimper dès cinq ans, chaussons compris', 'Klimmen vanaf vijf jaar, schoentjes inbegrepen'],
    [
      percent(25)('sur la carte de dix entrées', 'op de tienbeurtenkaart', personalCode(40), {
        points: 250,
      }),
    ],
    { tags: [3] },
  ),
  merchant(
    536,
    'Aqua Nova',
    place('Boulevard Vauban 40', '59140', 'Dunkerque', 51.0344, 2.3768),
    [41, 43],
    ['Vagues, toboggans et bassin pour les tout-petits', 'Golven, glijbanen en een peuterbad'],
    [
      percent(15)(
        'sur l’entrée',
        'op de toegang',
        vensa({
          url: 'https://tickets.aqua-nova.example/odalie',
          catalogue: 'PARC',
        }),
      ),
    ],
    { tags: [3, 4], isNew: true },
  ),
  merchant(
    537,
    'Zoo de la Semois',
    place('Rue du Moulin 77', '6820', 'Florenville', 49.6996, 5.3083),
    [41],
    ['Loutres, lynx et grands-parents bienvenus', 'Otters, lynxen en grootouders welkom'],
    [
      percent(20)(
        'sur l’entrée',
        'op de toegang',
        // Its tickets are priced by day: the family's page asks for the dates.
        quvo({ family: 323 }),
      ),
    ],
    { tags: [3] },
  ),
  merchant(
    538,
    'Le Théâtre d’Été « Aux Étoiles »',
    place('Parc d’Avroy 1', '4000', 'Liège', 50.6353, 5.5703),
    [42],
    [
      'Molière sous les marronniers, plaid fourni',
      'Molière onder de kastanjes, dekentje inbegrepen',
    ],
    [upTo(30)('sur les soirs de semaine', 'op weekavonden', link, { daysLeft: 120 })],
    { photos: 1 },
  ),
  merchant(
    539,
    'Sneeuwhal Noord',
    place('Moerelei 119', '2610', 'Wilrijk', 51.1571, 4.3857),
    [43],
    ['Deux pistes, de la vraie neige, toute l’année', 'Twee pistes, echte sneeuw, het hele jaar'],
    [
      percent(10)('sur la location', 'op de verhuur', card),
      percent(15)('sur le forfait d’une journée', 'op de dagpas', vensa({})),
    ],
  ),
];
