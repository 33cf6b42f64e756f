import type { VensaCartArticle } from '../cart/vensa-cart.model';

/** A price of an article, sometimes for certain weeks only */
export interface VensaArticlePrice {
  id: number;
  article_id: string;
  price_ttc: number;
  start_at?: string | null;
  end_at?: string | null;
}

/** An article on the page of its place. Amounts in euros. */
export interface VensaArticle extends Omit<VensaCartArticle, 'prices'> {
  prices?: readonly VensaArticlePrice[];
  /** The price for the searched days, if prices depend on them */
  offer?: {
    prix_public?: number | null;
    /** Discount */
    remise?: number | null;
    prix_ttc?: number | null;
  } | null;
}
