/*
 * Flattens partners from the API into the records that tiles show. A list goes through
 * listWithTiles(), which converts each partner, and a partner's first offer is converted along
 * with it. The functions are pure and leave their input unchanged.
 */
import type { PartnersList } from './category.model';
import { readDay } from './day';
import type { Offer, OfferThumbnail, Partner, PartnerThumbnail } from './partner.model';

/**
 * A list as the API sends it, with full partners in place of thumbnails.
 */
export type ListedPartners = Omit<PartnersList, 'partners'> & { partners?: Partner[] };

/**
 * A list without partners keeps them undefined, while an empty one stays empty.
 */
export const listWithTiles = (list: ListedPartners): PartnersList => ({
  ...list,
  partners: list.partners?.map(transformPartnerToPartnerThumbnail),
});

/**
 * Uses || for the address and contact fields, so that empty text becomes null as well.
 */
export function transformPartnerToPartnerThumbnail(partner: Partner): PartnerThumbnail {
  const { id, name, slug, logo, is_new, is_flash, is_favorite, pin, offers } = partner;
  return {
    ...{ id, name, slug, logo, is_new, is_flash, is_favorite, pin },
    catch_phrase: partner.short_description,
    photo: partner.photos?.[0] ?? null,
    address: partner.address || null,
    zipcode: partner.zipcode || null,
    city: partner.city || null,
    phone: partner.phone || null,
    category: partner.category ?? null,
    location: partner.location ?? null,
    tags: partner.tags ?? null,
    offer: offers?.length ? transformOfferToOfferThumbnail(partner, offers[0]) : null,
  };
}

/**
 * The days come from all of the partner's offers, the rest from this one: with 12, 3 and 7 days
 * left, the tile shows the first offer and 3 days. The partner needs at least one offer, because
 * the minimum of none is Infinity.
 */
export function transformOfferToOfferThumbnail(partner: Partner, offer: Offer): OfferThumbnail {
  return {
    id: offer.id,
    value: offer.value,
    has_fixed_value: offer.hasFixedValue,
    discount_type: offer.discountType,
    discount_measure: offer.discountMeasure,
    should_show_end_date: offer.shouldShowEndDate,
    reward_points_program: offer.rewardPointsProgram,
    end: getEndDateOffer(offer),
    remaining_days: getRemainingDays(partner),
  };
}

/** Days until the first of the partner's offers ends */
export const getRemainingDays = ({ offers = [] }: Partner): number =>
  Math.min(...offers.map(({ remainingDays }) => parseInt(String(remainingDays), 10)));

/** "05-03-2024" */
export const getEndDateOffer = (offer?: { end?: unknown } | null): string | null =>
  readDay(offer?.end)?.join('-') ?? null;
