/*
 * Supplies one partner in the shapes the application uses: full, thumbnail, selection and detail.
 * They share id 1 and the slug, so a test can go from a list to its detail page.
 */
import type {
  Partner,
  PartnerDetail,
  PartnersSelection,
  PartnerThumbnail,
} from '../partners/partner.model';

export const PARTNER_MOCK: Partner = {
  id: 1,
  name: 'Sample partner',
  slug: 'sample-partner',
  logo: 'partner.svg',
  offers: [],
};

export const PARTNER_THUMBNAIL_MOCK: PartnerThumbnail = {
  id: 1,
  name: 'Sample partner',
  slug: 'sample-partner',
  logo: 'partner.svg',
  catch_phrase: '<p>Sample</p>',
  photo: null,
  address: '1 Sample Street',
  zipcode: '1000',
  city: 'Brussels',
  phone: null,
  category: { id: 1 },
  location: { lat: 50.85, lon: 4.35 },
  tags: [],
  offer: {
    id: 1,
    value: 10,
    has_fixed_value: true,
    discount_type: 'discount',
    discount_measure: 'percent',
    should_show_end_date: false,
    reward_points_program: null,
    end: null,
    remaining_days: 100,
  },
};

/**
 * Holds the thumbnail itself, not a copy, so comparisons by identity with PARTNER_THUMBNAIL_MOCK
 * succeed.
 */
export const PARTNERS_SELECTION_MOCK: PartnersSelection = {
  title: 'Sample selection',
  partners: [PARTNER_THUMBNAIL_MOCK],
};

/**
 * The offers are empty, unlike the single offer in the thumbnail.
 */
export const PARTNER_DETAIL_MOCK: PartnerDetail = {
  id: 1,
  slug: 'sample-partner',
  name: 'Sample partner',
  description: '<p>Sample</p>',
  offers: [],
};
