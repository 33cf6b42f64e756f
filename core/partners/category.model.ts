import type { PartnerThumbnail } from './partner.model';

export interface PartnersList {
  id: number;
  title: string;
  subtitle?: string;
  /** URL of its picture */
  pics?: string;
  /** Absent in the list of categories */
  partners?: readonly PartnerThumbnail[];
}

export interface Category {
  id: number;
  title: string;
  subtitle?: string;
  /** URLs for the tile, the banner and the map marker */
  picture?: { background?: string; banner?: string; pin?: string };
  /** Position of the picture in the banner */
  banner?: { css_class?: string };
  /** Without partners; only in the list of categories */
  partners_list?: readonly PartnersList[];
  /** With partners; only in the record of one category */
  partners_lists?: readonly PartnersList[];
}

export interface EventSelection {
  /** Part of the page's address */
  code: string;
  title: string;
  subtitle?: string;
  eventPagePartnersLists?: readonly { partnersList: PartnersList }[];
}

/** Such a category leads straight to its only list and does not count as a filter of its own. */
export const isMonoSelectionCategory = (category: Category | null | undefined): boolean =>
  category?.partners_list?.length === 1;
