import type { VensaCartArticle } from '../cart/vensa-cart.model';

/** What an article costs, for some weeks where that makes a difference. */
export interface VensaArticlePrice {
  id: number;
  article_id: string;
  price_ttc: number;
  start_at?: string | null;
  end_at?: string | null;
}

/** Something that a place of the ticket shop sells, as its page lists it. Amounts in euros. */
export interface VensaArticle extends Omit<VensaCartArticle, 'prices'> {
  prices?: readonly VensaArticlePrice[];
  /** What it costs for the days of a search, where prices follow the calendar */
  offer?: {
    prix_public?: number | null;
    /** The difference */
    remise?: number | null;
    prix_ttc?: number | null;
  } | null;
}
