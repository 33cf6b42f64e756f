/*
 * Prepares the seven partners 521 to 527, places to stay in list 31 and luggage or camping shops
 * in list 32. Partner 526 is also in list 51, next to the restaurants of food.ts, and is the one
 * French address here. The array is evaluated on import, and its offers get their ids and links at
 * that moment.
 */
import { card, gift, less, link, percent, personalCode, sharedCode, upTo } from '../offers';
import { merchant, place } from './merchant';

/**
 * Links are built from the name: the ampersand and the spaces around it in 527 collapse into one
 * hyphen, giving sac-a-dos-belle-etoile, and the offer links to the odalie page of that site. That
 * offer is close to its end with 3 days left, against 18 for 523 and the default of 200 elsewhere.
 * Partner 522 has a shared code that reaches up to 20 percent, and a gift of 3500 cents that needs
 * 300 points. It also heads the seeded visits of member 70231.
 */
export const travel = [
  merchant(
    521,
    'Villa Vennen',
    place('Europalaan 5', '3600', 'Genk', 50.9655, 5.5001),
    [31],
    ['Six bungalows entre la bruyère et l’eau', 'Zes bungalows tussen hei en water'],
    [percent(15)('du dimanche au jeudi', 'van zondag tot donderdag', personalCode(25))],
    { tags: [2, 3], photos: 5 },
  ),
  merchant(
    522,
    'Les Gîtes de l’Ourthe',
    place('Rue du Hadja 2', '6980', 'La Roche-en-Ardenne', 50.1828, 5.5755),
    [31],
    ['Dormir au-dessus de la rivière', 'Slapen boven de rivier'],
    [
      upTo(20)('hors vacances scolaires', 'buiten de schoolvakanties', sharedCode('OURTHE20')),
      gift(35)('le petit-déjeuner du terroir', 'het streekontbijt', card, { points: 300 }),
    ],
    { tags: [3] },
  ),
  merchant(
    523,
    'Duinhotel Marie',
    place('Zeelaan 210', '8670', 'Koksijde', 51.1143, 2.6391),
    [31],
    ['À trois minutes de la plage, pieds nus', 'Drie minuten van het strand, op blote voeten'],
    [percent(18)('sur la deuxième nuit', 'op de tweede nacht', link, { daysLeft: 18 })],
    { tags: [3, 4], isFlash: true },
  ),
  merchant(
    524,
    'Valise & Co',
    place('Avenue Louise 143', '1050', 'Bruxelles', 50.8299, 4.3621),
    [32],
    ['Des valises qui se réparent', 'Koffers die je kunt herstellen'],
    [less(20)('dès 120 € d’achat', 'vanaf € 120', sharedCode('VALISE20'))],
  ),
  merchant(
    525,
    'Het Fietshotel',
    place('Grote Markt 30', '8900', 'Ieper', 50.8512, 2.8858),
    [31],
    ['Un lit, un atelier, une carte des chemins', 'Een bed, een werkplaats, een kaart met wegen'],
    [percent(12)('sur les séjours de deux nuits', 'op een verblijf van twee nachten', card)],
    { tags: [2], isNew: true },
  ),
  merchant(
    526,
    'L’Auberge du Beffroi',
    place('Place des Héros 12', '62000', 'Arras', 50.2911, 2.7772),
    [31, 51],
    ['Table et chambres sous les arcades', 'Tafel en kamers onder de arcaden'],
    [percent(10)('sur la chambre et le dîner', 'op kamer en diner', card)],
  ),
  merchant(
    527,
    'Sac à Dos & Belle Étoile',
    place('Rue Neuve 58', '6000', 'Charleroi', 50.4102, 4.4441),
    [32],
    ['Tentes, réchauds et bonnes chaussettes', 'Tenten, vuurtjes en goede sokken'],
    [
      upTo(25)('sur le matériel de l’an dernier', 'op materiaal van vorig jaar', link, {
        daysLeft: 3,
      }),
    ],
    { tags: [5] },
  ),
];
