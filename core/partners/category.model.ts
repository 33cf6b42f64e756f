/** A list of partners inside a category or an event selection. */
export interface PartnersList {
  id: number;
  title: string;
  slug?: string;
}

/** A category of the programme. The API names its lists in either of two ways. */
export interface Category {
  id: number;
  title: string;
  subtitle?: string;
  /** Addresses: of the tile, the banner and the marker on a map. */
  picture?: { background?: string; banner?: string; pin?: string };
  partners_list?: PartnersList[];
  partners_lists?: PartnersList[];
  [field: string]: unknown;
}

/** Partners lists gathered for an event. */
export interface EventSelection {
  id: number;
  title: string;
  eventPagePartnersLists?: PartnersList[];
  [field: string]: unknown;
}
