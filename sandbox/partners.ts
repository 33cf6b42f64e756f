import { fashion } from './world/merchants/fashion';
import { food } from './world/merchants/food';
import { home } from './world/merchants/home';
import { leisure } from './world/merchants/leisure';
import { media } from './world/merchants/media';
import { Partner } from './world/merchants/merchant';
import { mobility } from './world/merchants/mobility';
import { travel } from './world/merchants/travel';
import { wellness } from './world/merchants/wellness';
import { withBranches } from './world/branches';

export type { Partner };

/** `SANDBOX_PARTNERS=2000` makes a large catalogue, to measure with. */
export const partners: readonly Partner[] = withBranches(
  [...home, ...fashion, ...travel, ...leisure, ...food, ...mobility, ...media, ...wellness],
  Number(process.env['SANDBOX_PARTNERS'] ?? 0),
);

export function partnerBySlug(slug: string | undefined): Partner | undefined {
  return partners.find((partner) => partner.slug === slug);
}

export function partnersOf(list: { readonly id: number; readonly picks?: readonly number[] }) {
  return partners.filter(({ id, lists }) => list.picks?.includes(id) ?? lists.includes(list.id));
}
