/*
 * Supplies the partners 541 to 548, places to eat in list 51 and food shops in list 52, with 548
 * in list 41 as well. The array is computed once on import: the offer helpers return functions,
 * and merchant() runs them with the site it derived from the name. Changing a name therefore
 * changes the slug, the site and the links of offers that use the site. For example, 547 gets the
 * slug le-panier-d-helene, and its link offer points into that site.
 */
import {
  card,
  gift,
  less,
  link,
  percent,
  personalCoupon,
  printedCoupon,
  quvo,
  sharedCode,
} from '../offers';
import { merchant, place } from './merchant';

/**
 * The entries differ on purpose in what they leave out or set to an edge value. Partner 546 has no
 * photos and no logo, 545 has a long name and five photos, and 542 is a flash partner whose gift
 * has 9 days left. Zero points on 547 is not the same as no points: the key is present on the
 * offer with the value 0. The personal coupon of 543 needs both a code and a coupon, has 30 codes,
 * and gets an empty url because it is not online.
 */
export const food = [
  merchant(
    541,
    'Brasserie du Canal',
    place('Rue de la Loi 14', '7100', 'La Louvière', 50.4789, 4.1866),
    [51],
    ['Carbonnades, frites et vue sur l’eau', 'Stoofvlees, frieten en zicht op het water'],
    [percent(15)('sur l’addition, boissons comprises', 'op de rekening, drank inbegrepen', card)],
    { tags: [4] },
  ),
  merchant(
    542,
    'Tafel Negen',
    place('Kattestraat 27', '9300', 'Aalst', 50.9385, 4.0392),
    [51],
    ['Neuf tables, un menu, ce que donne le jardin', 'Negen tafels, één menu, wat de tuin geeft'],
    [
      gift(12)('l’apéritif pour toute la table', 'het aperitief voor de hele tafel', card, {
        daysLeft: 9,
      }),
    ],
    { tags: [1, 2], isFlash: true },
  ),
  merchant(
    543,
    'Chocolaterie Mirabel',
    place('Rue de Namur 35', '1300', 'Wavre', 50.7161, 4.6098),
    [52],
    ['Pralines du matin, encore brillantes', 'Pralines van vanmorgen, ze blinken nog'],
    [
      percent(15)(
        'sur les bons de la boutique',
        'op bonnen uit de winkel',
        quvo({
          product: 9052,
        }),
      ),
      gift(7)('un sachet d’orangettes', 'een zakje orangettes', personalCoupon(30)),
    ],
    { tags: [1] },
  ),
  merchant(
    544,
    'De Kaasplank',
    place('Philipstockstraat 11', '8000', 'Brugge', 51.2097, 3.2266),
    [52],
    [
      'Quatre-vingts fromages, et le pain qui va avec',
      'Tachtig kazen, en het brood dat erbij hoort',
    ],
    [percent(10)('sur les plateaux', 'op kaasschotels', printedCoupon)],
    { tags: [1] },
  ),
  merchant(
    545,
    'Chez Léontine, l’estaminet qui prend son temps',
    place('Rue du Faubourg 3', '59190', 'Hazebrouck', 50.7241, 2.5384),
    [51],
    ['Potjevleesch, bière du coin et jeux en bois', 'Potjevleesch, bier van hier en houten spelen'],
    [less(10)('dès deux menus', 'vanaf twee menu’s', card)],
    { tags: [3], photos: 5 },
  ),
  merchant(
    546,
    'Moules Marcel',
    place('Visserskaai 40', '8400', 'Oostende', 51.2325, 2.9217),
    [51],
    ['Une casserole, un kilo, pas de chichis', 'Eén pot, één kilo, geen gedoe'],
    [percent(10)('sur les moules en semaine', 'op mosselen in de week', sharedCode('MARCEL'))],
    { photos: 0, hasLogo: false },
  ),
  merchant(
    547,
    'Le Panier d’Hélène',
    place('Chemin du Cyclotron 6', '1348', 'Louvain-la-Neuve', 50.6683, 4.6118),
    [52],
    [
      'Légumes de quinze fermes, livrés le jeudi',
      'Groenten van vijftien boerderijen, op donderdag',
    ],
    [less(12)('sur les deux premiers paniers', 'op uw eerste twee manden', link, { points: 0 })],
    { tags: [1, 2], isNew: true },
  ),
  merchant(
    548,
    'Brouwerij ’t Vat',
    place('Dorpsstraat 88', '1750', 'Lennik', 50.8078, 4.1637),
    [52, 41],
    [
      'Visite, dégustation, et une cave qui sent bon',
      'Rondleiding, proeven, en een kelder die goed ruikt',
    ],
    [percent(20)('sur la visite guidée', 'op de rondleiding', card)],
    { tags: [1] },
  ),
];
