/*
 * Joins the merchants into one catalogue when the module loads and looks up partners and offers in
 * it. The environment variable is read at that moment, so a new size needs a restart. Each lookup
 * walks the list, and the first match wins.
 */
import { fashion } from './world/merchants/fashion';
import { food } from './world/merchants/food';
import { home } from './world/merchants/home';
import { leisure } from './world/merchants/leisure';
import { media } from './world/merchants/media';
import { Partner } from './world/merchants/merchant';
import { mobility } from './world/merchants/mobility';
import { travel } from './world/merchants/travel';
import { Offer } from './world/offers';
import { wellness } from './world/merchants/wellness';
import { withBranches } from './world/branches';

export type { Partner };

/** `SANDBOX_PARTNERS=2000` makes a large catalogue for measurements. */
export const partners: readonly Partner[] = withBranches(
  [...home, ...fashion, ...travel, ...leisure, ...food, ...mobility, ...media, ...wellness],
  Number(process.env['SANDBOX_PARTNERS'] ?? 0),
);

export function partnerBySlug(slug: string | undefined): Partner | undefined {
  return partners.find((partner) => partner.slug === slug);
}

export function offerById(id: string | undefined): { offer: Offer; partner: Partner } | undefined {
  // Ids are compared as text, so undefined or "051201" finds nothing.
  const partner = partners.find(({ offers }) => offers.some((offer) => String(offer.id) === id));
  const offer = partner?.offers.find((one) => String(one.id) === id);
  return partner && offer && { offer, partner };
}

export function partnersOf(list: { readonly id: number; readonly picks?: readonly number[] }) {
  // Picks, when present, replace the lists entirely: an empty array gives no partners, because
  // `??` falls back only if `picks` is absent.
  return partners.filter(({ id, lists }) => list.picks?.includes(id) ?? lists.includes(list.id));
}
