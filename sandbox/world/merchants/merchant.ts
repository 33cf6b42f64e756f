/*
 * Expands the short arguments of the merchant lists into full Partner records. The slug comes from
 * the name, the site from the slug and the phone from the id, so equal arguments give equal
 * records.
 */
import { Draft, Offer, Words } from '../offers';

export interface Place {
  readonly address: string;
  readonly zipcode: string;
  readonly city: string;
  readonly country: 'BE' | 'FR';
  readonly lat: number;
  readonly lon: number;
}

/** A partner of the programme, with an invented name. */
export interface Partner extends Place {
  readonly id: number;
  readonly slug: string;
  readonly name: string;
  readonly site: string;
  readonly phone: string;
  /** Ids of the partners lists that contain it. */
  readonly lists: readonly number[];
  readonly tags: readonly number[];
  readonly phrase: Words;
  readonly offers: readonly Offer[];
  /** Branches of a nationwide partner, which has no place of its own. */
  readonly outlets: readonly (Place & { readonly id: number })[];
  readonly isNew: boolean;
  readonly isFlash: boolean;
  readonly photos: number;
  readonly hasLogo: boolean;
}

type More = Partial<
  Pick<Partner, 'tags' | 'isNew' | 'isFlash' | 'photos' | 'hasLogo' | 'phone'>
> & { readonly outlets?: readonly Place[] };

/**
 * A postcode of more than four characters means France: 59800 gives FR, 8400 gives BE, and an
 * empty one also gives BE.
 */
export const place = (
  address: string,
  zipcode: string,
  city: string,
  lat: number,
  lon: number,
): Place => ({ address, zipcode, city, lat, lon, country: zipcode.length > 4 ? 'FR' : 'BE' });

/**
 * Decomposing splits é into e and an accent, which is then dropped; otherwise the whole letter
 * would turn into a hyphen. L’Écharpe d’à côté becomes l-echarpe-d-a-cote.
 */
export const slugOf = (name: string): string =>
  name
    .normalize('NFD')
    .toLowerCase()
    .replaceAll(/[\u0300-\u036f]/g, '')
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, '');

export function merchant(
  id: number,
  name: string,
  at: Place,
  lists: readonly number[],
  [fr, nl]: readonly [string, string],
  offers: readonly Draft[],
  { outlets = [], ...more }: More = {},
): Partner {
  const slug = slugOf(name);
  const site = `https://www.${slug}.example/`;
  // Offers and outlets are numbered alike, so 55301 is both an offer and an outlet. `more` comes
  // last to override the defaults; outlets are taken out of it so that the ones with ids survive.
  return {
    id,
    slug,
    name,
    ...at,
    site,
    phone: at.country === 'FR' ? `+33 3 20 55 ${digits(id)}` : `+32 2 555 ${digits(id)}`,
    lists,
    tags: [],
    phrase: { fr, nl },
    offers: offers.map((draft, index) => ({ id: id * 100 + index + 1, ...draft(`${site}odalie`) })),
    outlets: outlets.map((outlet, index) => ({ id: id * 100 + index + 1, ...outlet })),
    isNew: false,
    isFlash: false,
    photos: 3,
    hasLogo: true,
    ...more,
  };
}

/**
 * For 511 the product is 18907, cut to 8907 and shown as 89 07.
 */
const digits = (id: number) =>
  String(id * 37)
    .padStart(4, '0')
    .slice(-4)
    .replace(/(..)(..)/, '$1 $2');
