import type { VensaCartArticle } from '../cart/vensa-cart.model';
import { NO_DAYS, soldDays, type OfferDateRange } from './dynamic-price.service';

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

/** The days of one price. Only reloads of ski cards have them: other prices are for any day of their period. */
export function daysOfPrice(article: VensaArticle, price?: VensaArticlePrice): OfferDateRange {
  const isReload = article.article_type === 'SKI' && article.article_eb_type === 'RECHARGEMENT';
  return isReload ? soldDays(price) : NO_DAYS;
}
