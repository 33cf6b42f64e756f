/*
 * Holds the catalogue tree of the main shop as one flat, constant list and looks up its entries by
 * id. The tree exists only through parent ids, so a path to the top is found by repeated lookups:
 * 323 leads to 321, then to 320, which has no parent. The cart code comes here through a product's
 * family to learn whether its sale has ended. The list is module data and not a slice of the
 * state, so it is the same for each state.
 */
import { DrawingName } from './drawing';

/** A family of the main shop. Families hold families, products or both. */
export interface Family {
  /**
   * Must be unique: the lookup returns the first match, so a second family with the same id would
   * never be found.
   */
  readonly id: number;
  /**
   * Id of the family above; left out at the top level. It has to name an id of this list, or the
   * way up breaks off there.
   */
  readonly parent?: number;
  readonly slug: string;
  readonly fr: string;
  readonly nl: string;
  /**
   * The type limits this to drawings that exist, so a misspelt name fails at compile time.
   */
  readonly drawing: DrawingName;
  /** Sells dated offers, whose price depends on days and ages. */
  readonly dynamic?: boolean;
  /** Whether the place is open now. */
  readonly opened?: boolean;
  /** Days until the sale ends; negative if it has ended. */
  readonly endsIn?: number;
}

/**
 * In this list a parent stands before its children, though ids are not in strict order: 322 comes
 * after 324. A family without `endsIn` has no end of sale, since the carts read a missing value as
 * 0 and refuse only negative ones. So 326 with -12 is refused, while 346 with 20 can still be
 * sold.
 */
export const families: readonly Family[] = [
  { id: 310, slug: 'cinema', fr: 'Cinéma', nl: 'Bioscoop', drawing: 'film' },
  {
    id: 311,
    parent: 310,
    slug: 'cine-palace-meuse',
    fr: 'Ciné Palace Meuse',
    nl: 'Ciné Palace Meuse',
    drawing: 'film',
    opened: true,
  },
  {
    id: 312,
    parent: 310,
    slug: 'films-a-la-maison',
    fr: 'Films à la maison',
    nl: 'Films thuis',
    drawing: 'sofa',
  },

  { id: 320, slug: 'parcs', fr: 'Parcs et loisirs', nl: 'Parken en vrije tijd', drawing: 'wheel' },
  {
    id: 321,
    parent: 320,
    slug: 'parcs-animaliers',
    fr: 'Parcs animaliers',
    nl: 'Dierenparken',
    drawing: 'bird',
  },
  {
    id: 323,
    parent: 321,
    slug: 'domaine-des-loutres',
    fr: 'Domaine des Loutres',
    nl: 'Otterdomein',
    drawing: 'otter',
    dynamic: true,
    opened: true,
  },
  {
    id: 324,
    parent: 321,
    slug: 'ferme-des-hirondelles',
    fr: 'Ferme des Hirondelles',
    nl: 'Zwaluwhoeve',
    drawing: 'bird',
    dynamic: true,
    opened: false,
  },
  {
    id: 322,
    parent: 320,
    slug: 'parcs-d-attractions',
    fr: 'Parcs d’attractions',
    nl: 'Pretparken',
    drawing: 'wheel',
  },
  {
    id: 325,
    parent: 322,
    slug: 'parc-des-cimes',
    fr: 'Parc des Cimes',
    nl: 'Parc des Cimes',
    drawing: 'trees',
    dynamic: true,
    opened: true,
  },
  {
    id: 326,
    parent: 320,
    slug: 'nuits-des-lanternes',
    fr: 'Nuits des lanternes',
    nl: 'Lantaarnnachten',
    drawing: 'lantern',
    endsIn: -12,
  },
  {
    id: 327,
    parent: 320,
    slug: 'val-brumeux',
    fr: 'Skier au Val Brumeux',
    nl: 'Skiën in Val Brumeux',
    drawing: 'mountain',
    dynamic: true,
    opened: true,
  },

  { id: 330, slug: 'bien-etre', fr: 'Bien-être', nl: 'Wellness', drawing: 'lotus' },

  {
    id: 340,
    slug: 'cartes-cadeaux',
    fr: 'Cartes cadeaux',
    nl: 'Cadeaubonnen',
    drawing: 'gift',
  },
  {
    id: 341,
    parent: 340,
    slug: 'maison-et-jardin',
    fr: 'Maison et jardin',
    nl: 'Huis en tuin',
    drawing: 'plant',
  },
  { id: 342, parent: 340, slug: 'saveurs', fr: 'Saveurs', nl: 'Lekker eten', drawing: 'fork' },
  { id: 343, parent: 340, slug: 'mode', fr: 'Mode', nl: 'Mode', drawing: 'hanger' },
  {
    id: 347,
    parent: 343,
    slug: 'chaussures',
    fr: 'Chaussures',
    nl: 'Schoenen',
    drawing: 'hanger',
  },
  { id: 344, parent: 340, slug: 'sport', fr: 'Sport', nl: 'Sport', drawing: 'wheel' },
  { id: 345, parent: 340, slug: 'voyages', fr: 'Voyages', nl: 'Reizen', drawing: 'mountain' },
  {
    id: 346,
    parent: 340,
    slug: 'culture',
    fr: 'Culture',
    nl: 'Cultuur',
    drawing: 'lantern',
    endsIn: 20,
  },
];

/**
 * Accepts undefined so that a `parent` or another optional id can be passed on unchecked. No
 * family has an undefined id, so the result is then undefined, as for an unknown id.
 */
export const familyById = (id: number | undefined): Family | undefined =>
  families.find((family) => family.id === id);
