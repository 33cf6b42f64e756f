import { createReducer, on } from '@ngrx/store';
import { OAuthLogoutSuccess, LogoutSuccess } from '../session/logout.actions';
import { EditCartSuccess, GetCartFailure, GetCartSuccess } from './cart.actions';
import type { Cart } from './cart.model';
import { GetVensaCartFailure, GetVensaCartSuccess } from './vensa-cart.actions';
import type { VensaCartContent } from './vensa-cart.model';

export interface ShopState {
  /** Undefined until fetched, and after a failed fetch; null if the member has no cart */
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
  // The next member in this tab must not see the carts of the last one.
  on(LogoutSuccess, OAuthLogoutSuccess, (): ShopState => initialState),
);
