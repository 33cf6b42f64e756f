import { createSelector } from '@ngrx/store';
import type { AppState } from '../startup/app-state';

export const selectShop = (state: AppState) => state.shop;
export const selectCart = createSelector(selectShop, (shop) => shop.cart);
export const selectVensaCart = createSelector(selectShop, (shop) => shop.vensaCart);

/** The number on the header's cart badge: the articles of both shops. */
export const selectCartsTotalQuantity = createSelector(
  selectCart,
  selectVensaCart,
  (cart, vensaCart) =>
    Number(cart?.total_quantity ?? 0) + Number(vensaCart?.cart?.total_quantity ?? 0),
);
