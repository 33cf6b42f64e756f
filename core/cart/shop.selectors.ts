import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { Cart, CartDetail } from './cart.model';
import { toCents } from '../programme/money';
import type { ShopState } from './shop.reducer';

export const selectShop = createFeatureSelector<ShopState>('shop');
export const selectCart = createSelector(selectShop, (shop) => shop.cart);
export const selectVensaCart = createSelector(selectShop, (shop) => shop.vensaCart);

/** Items in each cart; undefined if no cart is stored */
export const selectMainQuantity = createSelector(selectCart, (cart) =>
  cart === undefined ? undefined : (cart?.total_quantity ?? 0),
);
export const selectTicketQuantity = createSelector(selectVensaCart, (content) =>
  content === undefined ? undefined : (content.cart.total_quantity ?? 0),
);

/** A line is identified by its product and unit value. The value may be text. */
export function findLine(
  cart: Cart | null | undefined,
  productId: number | string,
  value: number | string,
): CartDetail | undefined {
  return cart?.cart_details?.find(
    (line) =>
      String(line.product?.id ?? line.product_id) === String(productId) &&
      toCents(line.value) === toCents(value),
  );
}

export const selectProductQuantity = (productId: number, value: number) =>
  createSelector(selectCart, (cart) => findLine(cart, productId, value)?.quantity ?? 0);

export const selectArticleQuantity = (articleId: string) =>
  createSelector(selectVensaCart, (content) => {
    const line = content?.cart_detail?.find(
      ({ article_id }) => String(article_id) === String(articleId),
    );
    return line?.quantity ?? 0;
  });

/** The line's id if the main cart holds it, else null; 0 without a cart */
export const selectCartDetailId = (lineId: number) =>
  createSelector(selectCart, (cart) =>
    cart ? (cart.cart_details.find(({ id }) => id === lineId)?.id ?? null) : 0,
  );
