/*
 * Holds the fixed list of cinemas, parks and ski areas of the ticket shop, and finds one by its
 * id. Cinemas are written as short rows and expanded into full places, while parks and ski areas
 * are written out. The numbers behind the ids follow the catalogue: cinemas count from 100, parks
 * from 201 and ski areas from 301. The list is built once, when the module loads.
 */
import { DrawingName } from './drawing';

/**
 * Both languages are required, so a text that lacks one does not compile.
 */
type Words = Readonly<Record<'fr' | 'nl', string>>;

export type Catalogue = 'CINE' | 'PARC' | 'SKI';

/** A place whose articles the ticket shop sells. */
export interface Place {
  /**
   * Has to be unique, because the lookup returns the first match.
   */
  readonly id: string;
  readonly catalogue: Catalogue;
  /**
   * One name for both languages, unlike the description.
   */
  readonly name: string;
  readonly description: Words;
  readonly drawing: DrawingName;
  readonly city: string;
  /**
   * Latitude and longitude are in decimal degrees.
   */
  readonly latitude: number;
  readonly longitude: number;
  /** Prices depend on the days and ages of the visit. */
  readonly dynamic?: boolean;
  readonly closed?: boolean;
  /** Days until the sale ends; negative if it has ended. */
  readonly endsIn?: number;
}

/**
 * Pads the number to the twelve digits of a UUID's last group, so 201 ends in 000000000201. The
 * same number gives the same id after each start.
 */
const placeId = (number: number) => `7d1f0c52-9a4e-4b1c-8f00-${String(number).padStart(12, '0')}`;

/**
 * The sentences use the plural, which fits the counts in the list, from 2 to 12.
 */
const screens = (count: number): Words => ({
  fr: `${count} salles, tous les films en version originale ou française.`,
  nl: `${count} zalen, films in de originele versie of ondertiteld.`,
});

/**
 * The position gives each value its meaning. Swapped coordinates still compile, as both are
 * numbers.
 */
type Cinema = readonly [
  name: string,
  city: string,
  latitude: number,
  longitude: number,
  screens: number,
];

/**
 * The position also sets the id: the first row gets 100 and the thirteenth 112. Add new rows at
 * the end, or the ids of the rows behind them shift. There is room for 101 rows before the numbers
 * reach the first park.
 */
const cinemas: readonly Cinema[] = [
  ['Ciné Palace Meuse', 'Huy', 50.5183, 5.2392, 8],
  ['De Lichtbak', 'Gent', 51.0543, 3.7174, 6],
  ['Le Petit Écran', 'Namur', 50.4669, 4.8675, 3],
  ['Cinema Zeezicht', 'Oostende', 51.2254, 2.9193, 5],
  ['Rex & Compagnie', 'Liège', 50.6326, 5.5797, 9],
  ['Filmhuis Nete', 'Lier', 51.1311, 4.5704, 2],
  ['Les Fauteuils Rouges', 'Mons', 50.4542, 3.9523, 7],
  ['Studio Vaartkom', 'Leuven', 50.8866, 4.7008, 5],
  ['Ciné Bruyère', 'Arlon', 49.6837, 5.8166, 4],
  ['Kino Klokke', 'Brugge', 51.2093, 3.2247, 6],
  ['L’Écran du Canal', 'Bruxelles', 50.8574, 4.3466, 12],
  ['Cinema Molenwiek', 'Hasselt', 50.9307, 5.3325, 10],
  ['Le Familial', 'Tournai', 50.6056, 3.3879, 3],
];

/**
 * One cinema is picked by its name to get a sale that ended three days ago, so renaming it in the
 * rows means renaming it here too. The other cinemas have no such key at all. Among the places
 * written out, one park and one ski area have dynamic prices, and one park is closed.
 */
export const places: readonly Place[] = [
  ...cinemas.map(([name, city, latitude, longitude, count], index): Place => ({
    id: placeId(100 + index),
    catalogue: 'CINE',
    name,
    description: screens(count),
    drawing: 'film',
    city,
    latitude,
    longitude,
    ...(name === 'Le Familial' ? { endsIn: -3 } : {}),
  })),
  {
    id: placeId(201),
    catalogue: 'PARC',
    name: 'Parc des Cimes',
    description: {
      fr: 'Des ponts de corde, des cabanes et la plus longue tyrolienne d’Ardenne.',
      nl: 'Touwbruggen, boomhutten en de langste tokkelbaan van de Ardennen.',
    },
    drawing: 'trees',
    city: 'Bouillon',
    latitude: 49.7935,
    longitude: 5.0672,
    dynamic: true,
  },
  {
    id: placeId(202),
    catalogue: 'PARC',
    name: 'Waterland',
    description: {
      fr: 'Un parc aquatique couvert : sept toboggans et une rivière à courant doux.',
      nl: 'Een overdekt waterpark: zeven glijbanen en een rustige rivier.',
    },
    drawing: 'otter',
    city: 'Mol',
    latitude: 51.1911,
    longitude: 5.1169,
  },
  {
    id: placeId(203),
    catalogue: 'PARC',
    name: 'Grande Roue de la Digue',
    description: {
      fr: 'La mer d’en haut, de jour comme de nuit.',
      nl: 'De zee van boven, overdag en ’s nachts.',
    },
    drawing: 'wheel',
    city: 'Blankenberge',
    latitude: 51.3134,
    longitude: 3.1328,
    closed: true,
  },
  {
    id: placeId(204),
    catalogue: 'PARC',
    name: 'Volière Sainte-Odile',
    description: {
      fr: 'Mille oiseaux en liberté dans l’orangerie d’un château.',
      nl: 'Duizend vrije vogels in de oranjerie van een kasteel.',
    },
    drawing: 'bird',
    city: 'Enghien',
    latitude: 50.6953,
    longitude: 4.0392,
  },
  {
    id: placeId(301),
    catalogue: 'SKI',
    name: 'Val Brumeux',
    description: {
      fr: '120 kilomètres de pistes, du vert au noir, entre 1 400 et 2 750 mètres.',
      nl: '120 kilometer piste, van groen tot zwart, tussen 1400 en 2750 meter.',
    },
    drawing: 'mountain',
    city: 'Val Brumeux',
    latitude: 45.3976,
    longitude: 6.5652,
    dynamic: true,
  },
  {
    id: placeId(302),
    catalogue: 'SKI',
    name: 'Signal d’Arpette',
    description: {
      fr: 'Une petite station de famille, au soleil jusqu’en avril.',
      nl: 'Een klein familiestation, tot in april in de zon.',
    },
    drawing: 'mountain',
    city: 'Arpette',
    latitude: 45.9237,
    longitude: 6.8694,
  },
  {
    id: placeId(303),
    catalogue: 'SKI',
    name: 'Croix-des-Loups',
    description: {
      fr: 'Ski de fond et raquettes dans la forêt des Vosges.',
      nl: 'Langlaufen en sneeuwschoenen in het bos van de Vogezen.',
    },
    drawing: 'mountain',
    city: 'Croix-des-Loups',
    latitude: 48.0653,
    longitude: 6.9912,
  },
];

/**
 * Takes undefined so that callers can pass an optional id as it is; the result is then undefined,
 * as for an unknown id. Closed places and ended sales are found as well, so callers must check for
 * these themselves.
 */
export const placeById = (id: string | undefined): Place | undefined =>
  places.find((place) => place.id === id);
