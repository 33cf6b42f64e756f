import { createAction } from '@ngrx/store';
import type { Cart, EditCartPayload } from './cart.model';

/** Without a cart id the member's current cart is fetched. */
export const GetCart = createAction('[Shop] Get Cart', (payload?: number) => ({ payload }));
export const GetCartSuccess = createAction('[Shop] Get Cart Success', (payload: Cart) => ({
  payload,
}));
export const GetCartFailure = createAction('[Shop] Get Cart Failure');

/** The direction of an edit is its mode: a negative quantity loses its sign. */
export const EditCart = createAction('[Shop] Edit Cart', (payload: EditCartPayload) => ({
  payload: { ...payload, quantity: Math.abs(payload.quantity) },
}));
export const EditCartSuccess = createAction('[Shop] Edit Cart Success', (payload: Cart) => ({
  payload,
}));
export const EditCartFailure = createAction('[Shop] Edit Cart Failure', (payload: unknown) => ({
  payload,
}));
