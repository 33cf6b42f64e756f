/** Catalogues of the ticket shop: ski areas, cinemas and parks */
export const VENSA_CATALOGUE_SKI = 'SKI';
export const VENSA_CATALOGUE_CINEMA = 'CINE';
export const VENSA_CATALOGUE_PARC = 'PARC';

/** A place for which the ticket shop sells articles */
export interface VensaPlace {
  id: string;
  name: string;
  description?: string | null;
  logo?: string | null;
  /** Code of its catalogue */
  type: string;
  /** Prices depend on the days of the visit. */
  has_dynamic_prices?: boolean | null;
  url_plan?: string | null;
  opened?: boolean | null;
  place_location?: {
    expire_at?: string | null;
    /** Whether the place had expired when it was fetched */
    is_expired?: boolean;
  } | null;
}

/** Whether the member must choose days before prices show. Ski passes have the same price all season. */
export const hasDatedOffers = ({ has_dynamic_prices, type }: VensaPlace): boolean =>
  has_dynamic_prices === true && type !== VENSA_CATALOGUE_SKI;
