/*
 * Selects partners for browsing, text search and a map area. Browsing and text search filter one
 * catalogue that is ranked once when the module loads, so their results keep its order; the area
 * search starts from the unranked list because it sorts by distance. Text search normalises both
 * the typed words and the partner's description before comparing them.
 */
import { allLists, categories, Category } from '../categories';
import { Partner, partners } from '../partners';
import { Access, Words } from './offers';

type Language = keyof Words;

/** Removes accents and capitals. */
export const plain = (text: string): string =>
  text
    .normalize('NFD')
    .replaceAll(/[\u0300-\u036f]/g, '')
    .replaceAll('’', "'")
    .toLowerCase();

const isCard = ({ type }: Access) => type === 'card_or_application';
const isCoupon = ({ needsCoupon }: Access) => needsCoupon === true;
const isVoucher = ({ shop }: Access) => shop === 'quvo';

/** Ways of using an offer, by the codes of the catalogue's filters. */
export const accessKinds = new Map<string, (access: Access) => boolean>([
  ['offline', (access) => isCard(access) || isCoupon(access) || isVoucher(access)],
  ['card', isCard],
  ['personalCoupon', isCoupon],
  ['quvoShop', isVoucher],
  ['online', ({ type, url, needsCoupon }) => type !== 'shop_url' && !!url && !needsCoupon],
  ['webshop', ({ type }) => type === 'shop_url'],
]);

export interface Wanted {
  readonly category?: Category;
  readonly list?: number;
  /** Codes of `accessKinds`, of which one must match. Unknown codes match nothing. */
  readonly filters: readonly string[];
  /** One of them must match. */
  readonly tags: readonly number[];
}

/** All partners, new and urgent ones first, categories mixed. */
const catalogue = partners.toSorted((one, other) => rank(one) - rank(other));

/**
 * The remainder scatters neighbouring ids over 0 to 1008, identically on each run: 501 gives 31
 * and 502 gives 887. Steps of 2000 keep the groups apart, so 501 ranks 31 if flash, 2031 if new
 * and 4031 otherwise. Flash wins if both are set.
 */
function rank({ id, isFlash, isNew }: Partner): number {
  return ((id * 7919) % 1009) + (isFlash ? 0 : isNew ? 2000 : 4000);
}

export function browse({ category, list, filters, tags }: Wanted): readonly Partner[] {
  const lists = category?.lists.map(({ id }) => id);
  // The conditions must hold together, but an absent category, an empty array or a list of 0 does
  // not restrict. If filters are given, a partner without offers never fits.
  const fits = (partner: Partner) =>
    (!lists || partner.lists.some((id) => lists.includes(id))) &&
    (!list || partner.lists.includes(list)) &&
    (!tags.length || tags.some((id) => partner.tags.includes(id))) &&
    (!filters.length ||
      partner.offers.some(({ access }) => filters.some((code) => accessKinds.get(code)?.(access))));
  return catalogue.filter(fits);
}

/** Partners that contain every word, matches in the name first. */
export function findPartners(text: string, language: Language): readonly Partner[] {
  // Blank text leaves no words, and `every` on an empty array would accept the whole catalogue,
  // hence the length check below.
  const words = plain(text).split(/\s+/).filter(Boolean);
  const inAll = (held: string) => words.every((word) => plain(held).includes(word));
  const found = words.length
    ? catalogue.filter((partner) => inAll(description(partner, language)))
    : [];
  // Each found partner lands in just one half. If its words are spread over name and city, it goes
  // to the second.
  return [...found.filter(({ name }) => inAll(name)), ...found.filter(({ name }) => !inAll(name))];
}

function description({ name, city, phrase, lists, outlets }: Partner, language: Language): string {
  const titles = categories
    .filter((category) => category.lists.some(({ id }) => lists.includes(id)))
    .map((category) => category[language].title);
  const listed = allLists.filter(({ id }) => lists.includes(id)).map((list) => list[language]);
  const cities = [city, ...outlets.map((outlet) => outlet.city)];
  return [name, phrase[language], ...cities, ...titles, ...listed].join(' ');
}

type Corner = readonly [lat: number, lon: number];

/** Partners between two corners, sorted by distance from the centre. */
export function findAround(
  [southWest, northEast]: readonly [Corner, Corner],
  [lat, lon]: Corner,
): readonly Partner[] {
  const distance = (partner: Partner) => Math.hypot(partner.lat - lat, partner.lon - lon);
  // A latitude that is missing or 0 excludes the partner; borders count as inside.
  return partners
    .filter(
      (partner) =>
        partner.lat &&
        partner.lat >= southWest[0] &&
        partner.lat <= northEast[0] &&
        partner.lon >= southWest[1] &&
        partner.lon <= northEast[1],
    )
    .toSorted((one, other) => distance(one) - distance(other));
}
