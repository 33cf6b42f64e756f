/**
 * Describes the sellers of the main shop and their delivery choices, with texts in French and
 * Dutch and prices in cents. The delivery ways are defined once and shared by reference, so a
 * change to `parcel` shows in both `chocolate` and `bath`.
 */
type Words = Readonly<Record<'fr' | 'nl', string>>;

export interface DeliveryWay {
  readonly code: string;
  readonly title: Words;
  readonly description: Words;
  /** In cents, per shipment. */
  readonly price: number;
}

/** A seller of the main shop. */
export interface Retailer {
  readonly id: number;
  readonly code: string;
  readonly title: string;
  /** Empty if delivery is free or by e-mail. */
  readonly ways: readonly DeliveryWay[];
}

const letter: DeliveryWay = {
  code: 'letter',
  title: { fr: 'Lettre suivie', nl: 'Brief met tracering' },
  description: { fr: 'Dans votre boîte aux lettres en 3 jours', nl: 'In uw brievenbus in 3 dagen' },
  price: 295,
};
const parcel: DeliveryWay = {
  code: 'parcel',
  title: { fr: 'Colis à domicile', nl: 'Pakje aan huis' },
  description: { fr: 'Chez vous en 2 jours ouvrables', nl: 'Bij u thuis in 2 werkdagen' },
  price: 590,
};
const pickup: DeliveryWay = {
  code: 'pickup',
  title: { fr: 'Point relais', nl: 'Afhaalpunt' },
  description: { fr: 'Près de chez vous en 3 jours', nl: 'Bij u in de buurt in 3 dagen' },
  price: 0,
};

/**
 * `satisfies` checks each entry against `Retailer` while `as const` keeps the literal types, so an
 * id stays `3` rather than `number` and a key that does not exist fails to compile.
 */
export const retailers = {
  cards: { id: 1, code: 'odalie', title: 'Odalie Cadeaux', ways: [] },
  /** The ticket shop, whose tickets need named holders. */
  tickets: { id: 2, code: 'vensa', title: 'Vensa Billetterie', ways: [] },
  chocolate: {
    id: 3,
    code: 'mirabel',
    title: 'Chocolaterie Mirabel',
    ways: [parcel, pickup],
  },
  bath: { id: 4, code: 'celeste', title: 'Parfumerie Céleste', ways: [letter, parcel] },
  tools: { id: 5, code: 'planche', title: 'Planche & Clou', ways: [] },
} as const satisfies Record<string, Retailer>;
