import { createReducer, on } from '@ngrx/store';
import { OAuthLogoutSuccess, LogoutSuccess } from '../session/logout.actions';
import { EditCartSuccess, GetCartFailure, GetCartSuccess } from './cart.actions';
import type { Cart, VensaCartContent } from './cart.model';
import { GetVensaCartFailure, GetVensaCartSuccess } from './vensa-cart.actions';

export interface ShopState {
  cart?: Cart;
  vensaCart?: VensaCartContent;
}

const initialState: ShopState = {};

export const shopReducer = createReducer(
  initialState,
  on(GetCartSuccess, EditCartSuccess, (state, { payload }): ShopState => ({
    ...state,
    cart: payload,
  })),
  on(GetCartFailure, (state): ShopState => ({ ...state, cart: undefined })),
  on(GetVensaCartSuccess, (state, { payload }): ShopState => ({ ...state, vensaCart: payload })),
  on(GetVensaCartFailure, (state): ShopState => ({ ...state, vensaCart: undefined })),
  // The next member on this page must never meet the carts of the last one.
  on(LogoutSuccess, OAuthLogoutSuccess, (): ShopState => initialState),
);
