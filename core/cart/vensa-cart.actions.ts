import { createAction } from '@ngrx/store';
import type { ApiAnswer } from '../api/api-answer';
import type { EditVensaCartPayload, VensaCartContent } from './vensa-cart.model';

export enum EVensaCartAction {
  GetVensaCart = '[Shop] Get VensaCart',
  GetVensaCartSuccess = '[Shop] Get VensaCart Success',
  GetVensaCartFailure = '[Shop] Get VensaCart Failure',
  EditVensaCart = '[Shop] Edit VensaCart',
  EditVensaCartSuccess = '[Shop] Edit VensaCart Success',
  EditVensaCartFailure = '[Shop] Edit VensaCart Failure',
}

export const GetVensaCart = createAction(EVensaCartAction.GetVensaCart);
export const GetVensaCartSuccess = createAction(
  EVensaCartAction.GetVensaCartSuccess,
  (payload: VensaCartContent) => ({ payload }),
);
export const GetVensaCartFailure = createAction(EVensaCartAction.GetVensaCartFailure);

/** The direction of an edit is its mode: a negative quantity loses its sign. */
export const EditVensaCart = createAction(
  EVensaCartAction.EditVensaCart,
  (payload: EditVensaCartPayload) => ({
    payload: { ...payload, quantity: Math.abs(payload.quantity) },
  }),
);
/**
 * Carries the content from before the edit: the new one arrives with the fetch that follows. `edit` is
 * what was asked for, by which whoever asked knows the answer.
 */
export const EditVensaCartSuccess = createAction(
  EVensaCartAction.EditVensaCartSuccess,
  (payload: VensaCartContent, edit?: EditVensaCartPayload) => ({ payload, edit }),
);
/** Null where no answer came. */
export const EditVensaCartFailure = createAction(
  EVensaCartAction.EditVensaCartFailure,
  (payload: ApiAnswer | null, edit?: EditVensaCartPayload) => ({ payload, edit }),
);
