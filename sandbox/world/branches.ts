/*
 * Enlarges a list of partners by copying each of them into a fixed series of towns. The copies
 * keep the remaining partner data but get their own ids, name, slug and position, and they have no
 * outlets. The same input gives the same branches in the same order, town by town.
 */
import { Partner, slugOf } from './merchants/merchant';

/**
 * City, latitude, longitude and zipcode, split at single spaces, so a city name must not contain
 * one.
 */
export const towns = [
  'Arlon 49.684 5.816 6700',
  'Bastogne 50.001 5.715 6600',
  'Beveren 51.212 4.256 9120',
  'Binche 50.411 4.166 7130',
  'Blankenberge 51.313 3.132 8370',
  'Châtelet 50.404 4.525 6200',
  'Ciney 50.296 5.100 5590',
  'Deinze 50.983 3.531 9800',
  'Dendermonde 51.028 4.101 9200',
  'Diest 50.984 5.052 3290',
  'Diksmuide 51.033 2.864 8600',
  'Dinant 50.261 4.912 5500',
  'Eeklo 51.186 3.565 9900',
  'Eupen 50.629 6.037 4700',
  'Geel 51.161 4.990 2440',
  'Gembloux 50.561 4.699 5030',
  'Geraardsbergen 50.773 3.882 9500',
  'Halle 50.734 4.235 1500',
  'Herentals 51.177 4.836 2200',
  'Knokke-Heist 51.341 3.288 8300',
  'Lier 51.131 4.570 2500',
  'Lokeren 51.104 3.990 9160',
  'Lommel 51.231 5.313 3920',
  'Marche-en-Famenne 50.227 5.344 6900',
  'Mouscron 50.744 3.214 7700',
  'Nivelles 50.598 4.328 1400',
  'Ninove 50.835 4.023 9400',
  'Ronse 50.747 3.600 9600',
  'Sint-Niklaas 51.165 4.143 9100',
  'Sint-Truiden 50.817 5.186 3800',
  'Soignies 50.579 4.071 7060',
  'Tienen 50.807 4.938 3300',
  'Tongeren 50.780 5.464 3700',
  'Turnhout 51.322 4.944 2300',
  'Verviers 50.589 5.862 4800',
  'Waregem 50.889 3.427 8790',
];

/** Adds branches of the partners in other towns until `wanted` are reached. */
export function withBranches(partners: readonly Partner[], wanted: number): readonly Partner[] {
  const branches = towns.flatMap((town, index) => {
    const [city, lat, lon, zipcode] = town.split(' ');
    return partners.map((partner): Partner => {
      // Partner 12 becomes 1012 in the first town and 2012 in the second. Ids stay distinct as
      // long as the given partners are numbered below 1000.
      const id = partner.id + (index + 1) * 1000;
      const name = `${partner.name} ${city}`;
      return {
        ...partner,
        id,
        name,
        slug: slugOf(name),
        city,
        zipcode,
        // Spreads the branches within a town.
        lat: Number(lat) + (partner.id % 10) / 1000,
        lon: Number(lon) + (partner.id % 7) / 1000,
        country: 'BE',
        outlets: [],
        offers: partner.offers.map((offer) => ({ ...offer, id: offer.id + (index + 1) * 100_000 })),
      };
    });
  });
  // The given partners come first and are never cut: 8 partners with 5 wanted still give 8. A
  // number beyond the available branches returns them all.
  return [...partners, ...branches].slice(0, Math.max(partners.length, wanted));
}
