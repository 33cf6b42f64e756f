/** The ticket shop's catalogues: ski areas, cinemas and parks. */
export const VENSA_CATALOGUE_SKI = 'SKI';
export const VENSA_CATALOGUE_CINEMA = 'CINE';
export const VENSA_CATALOGUE_PARC = 'PARC';

/** A place that the ticket shop sells articles of. */
export interface VensaPlace {
  id: string;
  name: string;
  description?: string | null;
  logo?: string | null;
  /** The code of its catalogue */
  type: string;
  /** Its prices follow the days of a visit. */
  has_dynamic_prices?: boolean | null;
  url_plan?: string | null;
  opened?: boolean | null;
  place_location?: {
    expire_at?: string | null;
    /** Whether that moment had passed when the place was fetched */
    is_expired?: boolean;
  } | null;
}

/** Sells nothing before it is known when the member comes. Passes for the slopes cost the same all season. */
export const hasDatedOffers = ({ has_dynamic_prices, type }: VensaPlace): boolean =>
  has_dynamic_prices === true && type !== VENSA_CATALOGUE_SKI;
