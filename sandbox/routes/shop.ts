import { memberApi } from '../api';
import { field } from '../form';
import { Programme } from '../programmes';
import { Route } from '../route';

interface Family {
  readonly id: number;
  readonly slug: string;
  readonly fr: string;
  readonly nl: string;
  readonly parent?: number;
}

const families: readonly Family[] = [
  { id: 310, slug: 'cinema', fr: 'Cinéma', nl: 'Bioscoop' },
  { id: 320, slug: 'parcs', fr: 'Parcs et loisirs', nl: 'Parken en vrije tijd' },
  { id: 321, slug: 'parcs-animaliers', fr: 'Parcs animaliers', nl: 'Dierenparken', parent: 320 },
  { id: 330, slug: 'bien-etre', fr: 'Bien-être', nl: 'Wellness' },
  { id: 340, slug: 'cartes-cadeaux', fr: 'Cartes cadeaux', nl: 'Cadeaubonnen' },
];

const record = ({ id, slug, parent, ...names }: Family, { language }: Programme) => ({
  id,
  slug,
  name: names[language],
  dynamic_prices: false,
  parent: parent ?? null,
});

/** The main shop. Answered bare, without an envelope. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/shop/search/families', ({ query, programme }) => {
    const ids = Object.values((query as { ids?: Record<string, string> }).ids ?? {}).map(Number);
    const parent = field(query, 'parent');
    const found = families.filter((family) =>
      ids.length
        ? ids.includes(family.id)
        : field(query, 'allFamilies') || family.parent === (parent && Number(parent)),
    );
    return { body: found.map((family) => record(family, programme)) };
  }),
];
