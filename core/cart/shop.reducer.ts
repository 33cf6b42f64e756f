import { createReducer, on } from '@ngrx/store';
import { OAuthLogoutSuccess, LogoutSuccess } from '../session/logout.actions';
import { EditCartSuccess, GetCartFailure, GetCartSuccess } from './cart.actions';
import type { Cart } from './cart.model';
import { GetVensaCartFailure, GetVensaCartSuccess } from './vensa-cart.actions';
import type { VensaCartContent } from './vensa-cart.model';

export interface ShopState {
  /** Missing until it is fetched, and after a fetch that failed. Null: the member has none. */
  cart?: Cart | null;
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
