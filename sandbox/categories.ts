/*
 * Holds the fixed tree of categories and partner lists, with titles in French and Dutch, and
 * translates between a category and its id in a programme. Partners point at list ids, so
 * categoryOf goes from a partner's first list up to the category that owns it. idIn builds an id
 * from the programme and the place of the category, and categoryById takes the place out again.
 * Nothing here changes at runtime, so the callers share the same objects.
 */
import { Programme } from './programmes';

/**
 * A category owns its lists, and a partner refers to them by id, so an id must occur once across
 * the categories.
 */
export interface PartnersList {
  /** The same in both programmes. */
  readonly id: number;
  readonly fr: string;
  readonly nl: string;
  /** Partner ids; without them, the list holds the partners that name it. */
  readonly picks?: readonly number[];
}

/**
 * The place must stay unique and between 1 and 9, because it becomes the last decimal digit of the
 * id.
 */
export interface Category {
  /** Each programme numbers its categories itself: see `idIn`. */
  readonly place: number;
  /** File name of its pictures. */
  readonly name: string;
  readonly fr: { readonly title: string; readonly subtitle: string };
  readonly nl: { readonly title: string; readonly subtitle: string };
  readonly lists: readonly PartnersList[];
}

export const categories: readonly Category[] = [
  {
    place: 1,
    name: 'home',
    fr: { title: 'Maison et jardin', subtitle: 'Bricoler, meubler, planter' },
    nl: { title: 'Huis en tuin', subtitle: 'Klussen, inrichten, planten' },
    lists: [
      { id: 11, fr: 'Bricolage et décoration', nl: 'Klussen en interieur' },
      { id: 12, fr: 'Jardin', nl: 'Tuin' },
      { id: 13, fr: 'Électroménager', nl: 'Huishoudtoestellen' },
    ],
  },
  {
    place: 2,
    name: 'fashion',
    fr: { title: 'Mode et beauté', subtitle: 'De la tête aux pieds' },
    nl: { title: 'Mode en beauty', subtitle: 'Van kop tot teen' },
    lists: [
      { id: 21, fr: 'Vêtements et chaussures', nl: 'Kleding en schoenen' },
      { id: 22, fr: 'Soins et parfums', nl: 'Verzorging en parfum' },
    ],
  },
  {
    place: 3,
    name: 'travel',
    fr: { title: 'Voyages', subtitle: 'Un week-end ou trois semaines' },
    nl: { title: 'Reizen', subtitle: 'Een weekend of drie weken' },
    lists: [
      { id: 31, fr: 'Hôtels et maisons de vacances', nl: 'Hotels en vakantiehuizen' },
      { id: 32, fr: 'Bagages et équipement', nl: 'Bagage en uitrusting' },
    ],
  },
  {
    place: 4,
    name: 'leisure',
    fr: { title: 'Loisirs', subtitle: 'Sorties pour petits et grands' },
    nl: { title: 'Vrije tijd', subtitle: 'Uitstappen voor groot en klein' },
    lists: [
      { id: 41, fr: 'Parcs et musées', nl: 'Parken en musea' },
      { id: 42, fr: 'Cinéma et spectacles', nl: 'Film en podium' },
      { id: 43, fr: 'Sport', nl: 'Sport' },
    ],
  },
  {
    place: 5,
    name: 'food',
    fr: { title: 'Saveurs', subtitle: 'À table, ou à emporter' },
    nl: { title: 'Lekker eten', subtitle: 'Aan tafel of om mee te nemen' },
    lists: [
      { id: 51, fr: 'Restaurants', nl: 'Restaurants' },
      { id: 52, fr: 'Épiceries et chocolat', nl: 'Delicatessen en chocolade' },
    ],
  },
  {
    place: 6,
    name: 'mobility',
    fr: { title: 'Mobilité', subtitle: 'Rouler, pédaler, entretenir' },
    nl: { title: 'Mobiliteit', subtitle: 'Rijden, fietsen, onderhouden' },
    lists: [{ id: 61, fr: 'Auto et vélo', nl: 'Auto en fiets' }],
  },
  {
    place: 7,
    name: 'media',
    fr: { title: 'Multimédia', subtitle: 'Lire, écouter, regarder, jouer' },
    nl: { title: 'Multimedia', subtitle: 'Lezen, luisteren, kijken, spelen' },
    lists: [
      { id: 71, fr: 'Image et son', nl: 'Beeld en geluid' },
      { id: 72, fr: 'Livres, presse et jeux', nl: 'Boeken, kranten en spellen' },
    ],
  },
  {
    place: 8,
    name: 'wellness',
    fr: { title: 'Bien-être', subtitle: 'Prendre soin de soi, prendre son temps' },
    nl: { title: 'Wellness', subtitle: 'Zorgen voor uzelf, de tijd nemen' },
    lists: [
      { id: 81, fr: 'Thermes et massages', nl: 'Thermen en massages' },
      { id: 82, fr: 'Santé et optique', nl: 'Gezondheid en brillen' },
    ],
  },
];

/**
 * Flattened in the order of the categories, with the same list objects, not copies.
 */
export const allLists: readonly PartnersList[] = categories.flatMap(({ lists }) => lists);

/** The first category with this partner. */
export function categoryOf(partner: { readonly lists: readonly number[] }): Category {
  // The order of a partner's lists matters: with lists 42 and 11 it belongs to leisure, not to
  // home. Without lists, or with an unknown first id, it falls back to the first category, home.
  const [first] = partner.lists;
  return categories.find(({ lists }) => lists.some(({ id }) => id === first)) ?? categories[0];
}

export function idIn(programme: Programme, category: Category): number {
  // Programme 31 and place 3 give 313. A place of 10 would give 320, which reads as place 0 of
  // programme 32.
  return programme.id * 10 + category.place;
}

/**
 * Looks at the last digit alone, so 313 and 323 both find travel, whatever the programme. An id
 * that ends in 0 or 9 matches no place and gives undefined.
 */
export function categoryById(id: number): Category | undefined {
  return categories.find(({ place }) => id % 10 === place);
}
