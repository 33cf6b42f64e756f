/*
 * Holds the catalogue of the main shop as one list, built when the module loads, with lookups by
 * product and by family. Every entry passes through one common builder, which makes the texts in
 * both languages and the slug and fills in defaults. Two further builders sit on top of it, for
 * gift cards and for day tickets, and work out the members' price from the public value and a
 * discount. What an entry states itself replaces the defaults.
 */
import { DrawingName } from './drawing';
import { Retailer, retailers } from './retailers';

interface Words {
  /**
   * Plain text. Orders copy it as the name of a line, and the French one also gives the slug.
   */
  readonly title: string;
  readonly short: string;
  /** Markup. */
  readonly description: string;
}

/** `keycard`: the number of the ski card to load. */
export type HolderField = 'birthdate' | 'start' | 'keycard' | 'insurance';

/** A product of the main shop. Amounts in cents. */
export interface Product {
  /**
   * Has to be unique, because the lookup returns the first match, and past orders refer to
   * products by this number.
   */
  readonly id: number;
  /**
   * One family may hold several partners: 341 has the gift cards of two and a set of tools.
   */
  readonly family: number;
  /**
   * Made from the French title for both languages. It is not unique, as all gift cards of one
   * partner share it, so only the id tells them apart.
   */
  readonly slug: string;
  readonly fr: Words;
  readonly nl: Words;
  readonly retailer: Retailer;
  readonly drawing: DrawingName;
  /** Public price and members' price. 0 if the member chooses the amount. */
  readonly value: number;
  /**
   * What the member pays per piece. Value minus price is the saving, which is zero for product
   * 9303.
   */
  readonly price: number;
  /** Sent by e-mail immediately. */
  readonly eTicket: boolean;
  /** Minimum and maximum per order. */
  readonly min?: number;
  /**
   * Works together with the minimum and the step: product 9053 is sold from 3 to 30 pieces, in
   * threes.
   */
  readonly max?: number;
  /** Sold in multiples of this. */
  readonly step?: number;
  /** Initial stock; undefined if not counted. */
  readonly stock?: number;
  /** Range of amounts in whole euros to choose from, and the discount in per cent. */
  readonly amount?: { readonly min: number; readonly max: number; readonly discount: number };
  /** Valid for months after the purchase, or for days from now. */
  readonly validity?: { readonly months: number } | { readonly days: number };
  /** Ages of the visitors. A product with ages has prices by day. */
  readonly ages?: readonly [number, number];
  /** Data about the holder besides the name. Undefined for tickets without a name. */
  readonly holder?: readonly HolderField[];
  /** Groups products that differ only in their amount. */
  readonly range?: string;
}

/**
 * NFD splits é into a plain e and an accent. The accents must go before the hyphen step, which
 * would otherwise put a hyphen in their place. Each other run of characters becomes one hyphen, so
 * at most one is left to trim at either end: "Entrée de nuit" gives entree-de-nuit.
 */
const slugOf = (title: string) =>
  title
    .normalize('NFD')
    .toLowerCase()
    .replaceAll(/[\u0300-\u036f]/g, '')
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, '');

/**
 * Texts go in unescaped, as some carry tags of their own, so a literal ampersand or less-than sign
 * has to be written as an entity.
 */
const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('');

/**
 * The three required fields have no default in the builder. Any other field may be added or
 * replaced.
 */
type Details = Partial<Product> & Pick<Product, 'drawing' | 'value' | 'price'>;

/** Texts: title, summary, and paragraphs of the description. */
function product(
  id: number,
  family: number,
  fr: readonly [string, string, ...string[]],
  nl: readonly [string, string, ...string[]],
  details: Details,
): Product {
  // The summary is used twice, alone and as the first paragraph of the description. Without
  // further texts the two are equal.
  const words = ([title, short, ...more]: readonly [string, string, ...string[]]): Words => ({
    title,
    short: paragraphs(short),
    description: paragraphs(short, ...more),
  });
  // The details come last so that they win over the defaults. A product that is sent as a parcel
  // must set eTicket to false, or its order counts as processed at once instead of awaiting
  // dispatch.
  return {
    id,
    family,
    slug: slugOf(fr[0]),
    fr: words(fr),
    nl: words(nl),
    retailer: retailers.cards,
    eTicket: true,
    ...details,
  };
}

/** Gift cards of one partner: an id per amount in euros, and one for a free amount. */
function giftCards(
  family: number,
  partner: string,
  drawing: DrawingName,
  discount: number,
  cards: Readonly<Record<number, number | 'free'>>,
  details: Partial<Product> = {},
): Product[] {
  // Object.entries returns the ids as strings, in ascending order however they are written. A card
  // of 25 euros with 8 per cent off has the value 2500 and the price 2500 - 200 = 2300. A free
  // amount leaves both at 0 and carries the range and the discount instead. The extra details come
  // last, so a maximum of 2 replaces the usual 10.
  return Object.entries(cards).map(([id, amount]) => {
    const value = amount === 'free' ? 0 : amount * 100;
    return product(
      Number(id),
      family,
      [
        `Carte cadeau ${partner}`,
        `À dépenser en une ou plusieurs fois chez ${partner}.`,
        'Le code arrive par e-mail, <strong>tout de suite</strong> après votre paiement.',
        'Montrez-le à la caisse, ou tapez-le dans la boutique en ligne.',
      ],
      [
        `Cadeaukaart ${partner}`,
        `In één of meer keren te besteden bij ${partner}.`,
        'De code komt <strong>meteen</strong> na uw betaling per e-mail.',
        'Toon hem aan de kassa, of vul hem in bij de webwinkel.',
      ],
      {
        drawing,
        value,
        price: value - Math.round((value * discount) / 100),
        validity: { months: 24 },
        max: 10,
        range: partner,
        ...(amount === 'free' ? { amount: { min: 10, max: 250, discount } } : {}),
        ...details,
      },
    );
  });
}

/** A ticket for one day. `value` is the price of a quiet day. */
function dayTicket(
  id: number,
  family: number,
  [fr, nl]: readonly [string, string],
  ages: readonly [number, number],
  value: number,
  drawing: DrawingName,
): Product {
  // Takes 15 per cent off: 2600 becomes 2600 - 390 = 2210. The upper age decides about the birth
  // date, so a ticket for ages 3 to 11 asks for it and one for 12 to 99 does not. The empty list
  // still means a ticket with a name, whereas undefined would mean one without. The two ski passes
  // reach up to 99 and replace the list with their own fields.
  return product(
    id,
    family,
    [
      fr,
      'Valable un jour, pendant la période que vous choisissez.',
      'Votre billet porte votre nom.',
    ],
    [nl, 'Eén dag geldig, in de periode die u kiest.', 'Uw ticket staat op naam.'],
    {
      drawing,
      value,
      price: value - Math.round(value * 0.15),
      retailer: retailers.tickets,
      ages,
      // Children's tickets need a birth date.
      holder: ages[1] < 18 ? ['birthdate'] : [],
      max: 9,
    },
  );
}

/**
 * Spread first in each entry, so that the entry can replace a value: the card for five films
 * allows 2 pieces instead of 12. The const assertion keeps the drawing typed as the literal film
 * rather than as any string.
 */
const cinemaTicket = { retailer: retailers.tickets, drawing: 'film', max: 12 } as const;

/**
 * The order here is the order in which a family is listed. Several entries hold special cases:
 * 9322, 9063 and 9071 have a stock of 0, which means sold out, while a missing stock means not
 * counted. The validity of 9261 ended twelve days ago, and 9013 and 9057 let the member choose the
 * amount. Past orders use some of these ids, so removing such a product also removes its line
 * there.
 */
export const products: readonly Product[] = [
  product(
    9311,
    311,
    ['Une séance', 'Pour tous les films, tous les jours.', 'Non valable pour les avant-premières.'],
    ['Eén voorstelling', 'Voor alle films, elke dag.', 'Niet geldig voor avant-premières.'],
    { ...cinemaTicket, value: 1150, price: 890, validity: { days: 150 } },
  ),
  product(
    9312,
    311,
    ['Une séance en 3D', 'Lunettes comprises.'],
    ['Eén 3D-voorstelling', 'Bril inbegrepen.'],
    { ...cinemaTicket, value: 1400, price: 1095, validity: { days: 150 } },
  ),
  product(
    9313,
    311,
    ['Carte de 5 séances', 'Seul ou à plusieurs, pendant six mois.'],
    ['Kaart voor 5 voorstellingen', 'Alleen of samen, zes maanden lang.'],
    { ...cinemaTicket, value: 5000, price: 3990, max: 2, validity: { months: 6 } },
  ),
  product(
    9321,
    312,
    [
      'Un mois de films',
      'Plus de 2 000 films, sans engagement.',
      'Le code s’ajoute à un compte existant.',
    ],
    [
      'Een maand films',
      'Meer dan 2000 films, zonder abonnement.',
      'Ook voor een bestaand account.',
    ],
    { drawing: 'sofa', value: 999, price: 749, max: 3, validity: { months: 12 } },
  ),
  product(
    9322,
    312,
    ['Soirée pop-corn', 'Trois sachets et un code pour un film.'],
    ['Popcornavond', 'Drie zakjes en een code voor één film.'],
    {
      drawing: 'sofa',
      value: 1295,
      price: 1095,
      eTicket: false,
      retailer: retailers.tools,
      stock: 0,
    },
  ),

  dayTicket(9231, 323, ['Adulte', 'Volwassene'], [12, 99], 2600, 'otter'),
  dayTicket(9232, 323, ['Enfant de 3 à 11 ans', 'Kind van 3 tot 11 jaar'], [3, 11], 1900, 'otter'),
  dayTicket(9241, 324, ['Adulte', 'Volwassene'], [12, 99], 1200, 'bird'),
  dayTicket(9242, 324, ['Enfant de 3 à 11 ans', 'Kind van 3 tot 11 jaar'], [3, 11], 900, 'bird'),
  dayTicket(9251, 325, ['Grimpeur', 'Klimmer'], [14, 99], 3150, 'trees'),
  dayTicket(
    9252,
    325,
    ['Petit grimpeur de 6 à 13 ans', 'Kleine klimmer van 6 tot 13 jaar'],
    [6, 13],
    2290,
    'trees',
  ),
  dayTicket(9253, 325, ['Spectateur', 'Toeschouwer'], [0, 99], 450, 'trees'),
  {
    ...dayTicket(9271, 327, ['Forfait 6 jours', 'Skipas 6 dagen'], [5, 99], 23400, 'mountain'),
    holder: ['birthdate', 'start', 'insurance'],
  },
  {
    ...dayTicket(9272, 327, ['Recharger 6 jours', '6 dagen herladen'], [5, 99], 22500, 'mountain'),
    holder: ['keycard'],
  },
  product(
    9261,
    326,
    ['Entrée de nuit', 'Une promenade entre mille lanternes.'],
    ['Nachtticket', 'Een wandeling langs duizend lantaarns.'],
    { drawing: 'lantern', value: 1500, price: 1200, validity: { days: -12 } },
  ),

  product(
    9301,
    330,
    [
      'Deux heures aux thermes',
      'Pour deux personnes, serviettes comprises.',
      'Réservez au moins deux jours à l’avance.',
    ],
    [
      'Twee uur in de thermen',
      'Voor twee personen, handdoeken inbegrepen.',
      'Reserveer minstens twee dagen vooraf.',
    ],
    { drawing: 'lotus', value: 6400, price: 4999, stock: 6, max: 4, validity: { months: 12 } },
  ),
  product(
    9302,
    330,
    [
      'Coffret de bain',
      'Trois huiles et un savon, dans une boîte en lin.',
      'Fabriqué à la main à Bruxelles.',
    ],
    ['Badpakket', 'Drie oliën en een zeep, in een linnen doos.', 'Met de hand gemaakt in Brussel.'],
    {
      drawing: 'lotus',
      value: 3490,
      price: 2790,
      eTicket: false,
      retailer: retailers.bath,
      stock: 3,
    },
  ),
  product(
    9303,
    330,
    ['Bougie de massage', 'Sans parfum, pour les peaux sensibles.'],
    ['Massagekaars', 'Zonder parfum, voor de gevoelige huid.'],
    {
      drawing: 'lotus',
      value: 1850,
      price: 1850,
      eTicket: false,
      retailer: retailers.bath,
      stock: 40,
      min: 2,
      max: 6,
    },
  ),

  ...giftCards(341, 'Maison Verlinde', 'plant', 8, { 9010: 25, 9011: 50, 9012: 100, 9013: 'free' }),
  ...giftCards(341, 'Groene Vinger', 'plant', 10, { 9015: 20, 9016: 40 }, { stock: 25 }),
  product(
    9021,
    341,
    [
      'Trousse du bricoleur',
      'Douze outils dans un rouleau de toile.',
      'Livrée gratuitement en Belgique.',
    ],
    ['Klusrol', 'Twaalf stuks gereedschap in een rol van canvas.', 'Gratis geleverd in België.'],
    {
      drawing: 'plant',
      value: 5995,
      price: 4795,
      eTicket: false,
      retailer: retailers.tools,
      stock: 12,
      max: 2,
    },
  ),
  product(
    9052,
    342,
    [
      'Bon Chocolaterie Mirabel',
      'Pour 500 grammes de pralines, à choisir en boutique.',
      'Valable à Wavre, Namur et Gand.',
    ],
    [
      'Bon Chocolaterie Mirabel',
      'Voor 500 gram pralines, te kiezen in de winkel.',
      'Geldig in Waver, Namen en Gent.',
    ],
    { drawing: 'fork', value: 2000, price: 1700, max: 5, validity: { months: 12 } },
  ),
  product(
    9053,
    342,
    [
      'Tablettes du pays',
      'Une tablette de 100 grammes, en six goûts.',
      'Vendues par trois, et envoyées au frais.',
    ],
    [
      'Repen van bij ons',
      'Eén reep van 100 gram, in zes smaken.',
      'Per drie verkocht, en koel verstuurd.',
    ],
    {
      drawing: 'fork',
      value: 495,
      price: 395,
      eTicket: false,
      retailer: retailers.chocolate,
      min: 3,
      step: 3,
      max: 30,
      stock: 60,
    },
  ),
  ...giftCards(342, 'Tafel Negen', 'fork', 12, { 9055: 30, 9056: 60, 9057: 'free' }),
  ...giftCards(343, 'Noordwind', 'hanger', 10, { 9061: 30, 9062: 75 }),
  ...giftCards(343, 'Noordwind', 'hanger', 10, { 9063: 150 }, { stock: 0 }),
  ...giftCards(347, 'Soulier Bleu', 'hanger', 7, { 9065: 50 }),
  ...giftCards(344, 'Klimzaal Top', 'mountain', 15, { 9071: 25 }, { stock: 0 }),
  ...giftCards(345, 'Duinhotel Marie', 'mountain', 10, { 9075: 100, 9076: 250 }, { max: 2 }),
  ...giftCards(346, 'De Kleine Scène', 'lantern', 20, { 9081: 15 }),
];

/**
 * Gives undefined for a missing or unknown id, which the past orders rely on to skip a line.
 * Products that are sold out or no longer valid are still found.
 */
export const productById = (id: number | undefined): Product | undefined =>
  products.find((product) => product.id === id);

/**
 * Keeps the order of the list, so 330 gives 9301, 9302 and 9303. An unknown family gives an empty
 * list, not an error.
 */
export const productsOf = (family: number): readonly Product[] =>
  products.filter((product) => product.family === family);
