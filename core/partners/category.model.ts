import type { PartnerThumbnail } from './partner.model';

/** A list of partners inside a category or an event selection. */
export interface PartnersList {
  id: number;
  title: string;
  subtitle?: string;
  /** Address of its picture */
  pics?: string;
  /** Absent where only the list itself is told */
  partners?: readonly PartnerThumbnail[];
}

/** A category of the programme. */
export interface Category {
  id: number;
  title: string;
  subtitle?: string;
  /** Addresses: of the tile, the banner and the marker on a map. */
  picture?: { background?: string; banner?: string; pin?: string };
  /** How its banner is cut */
  banner?: { css_class?: string };
  /** Its lists without their partners, as the list of categories tells them */
  partners_list?: readonly PartnersList[];
  /** The same with them, in the category's own record */
  partners_lists?: readonly PartnersList[];
}

/** Partners lists gathered for an event. */
export interface EventSelection {
  /** Names it in its address */
  code: string;
  title: string;
  subtitle?: string;
  eventPagePartnersLists?: readonly { partnersList: PartnersList }[];
}

/** A category with one list is told by that list alone. */
export const isMonoSelectionCategory = (category: Category | null | undefined): boolean =>
  category?.partners_list?.length === 1;
