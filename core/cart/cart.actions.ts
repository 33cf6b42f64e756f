import { createAction } from '@ngrx/store';
import type { ApiAnswer } from '../api/api-answer';
import type { Cart, EditCartPayload } from './cart.model';

export enum ECartAction {
  GetCart = '[Shop] Get Cart',
  GetCartSuccess = '[Shop] Get Cart Success',
  GetCartFailure = '[Shop] Get Cart Failure',
  EditCart = '[Shop] Edit Cart',
  EditCartSuccess = '[Shop] Edit Cart Success',
  EditCartFailure = '[Shop] Edit Cart Failure',
}

/** Without a cart id, fetches the member's current cart. */
export const GetCart = createAction(ECartAction.GetCart, (payload?: number) => ({ payload }));
/** Null if the member has no cart */
export const GetCartSuccess = createAction(ECartAction.GetCartSuccess, (payload: Cart | null) => ({
  payload,
}));
export const GetCartFailure = createAction(ECartAction.GetCartFailure);

/** `mode` gives the direction of an edit, so the quantity is always positive. */
export const EditCart = createAction(ECartAction.EditCart, (payload: EditCartPayload) => ({
  payload: { ...payload, quantity: Math.abs(payload.quantity) },
}));
/** `edit` is the payload of the request, by which its sender recognises the outcome. */
export const EditCartSuccess = createAction(
  ECartAction.EditCartSuccess,
  (payload: Cart | null, edit?: EditCartPayload) => ({ payload, edit }),
);
/** The payload is null if the API did not answer. */
export const EditCartFailure = createAction(
  ECartAction.EditCartFailure,
  (payload: ApiAnswer | null, edit?: EditCartPayload) => ({ payload, edit }),
);
