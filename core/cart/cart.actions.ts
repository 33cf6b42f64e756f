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

/** Without a cart id the member's current cart is fetched. */
export const GetCart = createAction(ECartAction.GetCart, (payload?: number) => ({ payload }));
/** Null: the API answered, and the member has no cart. */
export const GetCartSuccess = createAction(ECartAction.GetCartSuccess, (payload: Cart | null) => ({
  payload,
}));
export const GetCartFailure = createAction(ECartAction.GetCartFailure);

/** The direction of an edit is its mode: a negative quantity loses its sign. */
export const EditCart = createAction(ECartAction.EditCart, (payload: EditCartPayload) => ({
  payload: { ...payload, quantity: Math.abs(payload.quantity) },
}));
/** `edit` is what was asked for, by which whoever asked knows the answer. */
export const EditCartSuccess = createAction(
  ECartAction.EditCartSuccess,
  (payload: Cart, edit?: EditCartPayload) => ({ payload, edit }),
);
/** Null where no answer came. */
export const EditCartFailure = createAction(
  ECartAction.EditCartFailure,
  (payload: ApiAnswer | null, edit?: EditCartPayload) => ({ payload, edit }),
);
