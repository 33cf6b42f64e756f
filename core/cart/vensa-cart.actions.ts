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

/** `mode` gives the direction of an edit, so the quantity is always positive. */
export const EditVensaCart = createAction(
  EVensaCartAction.EditVensaCart,
  (payload: EditVensaCartPayload) => ({
    payload: { ...payload, quantity: Math.abs(payload.quantity) },
  }),
);
/**
 * The payload is the cart before the edit; a fetch of the new one follows. `edit` is the payload of the
 * request, by which its sender recognises the outcome.
 */
export const EditVensaCartSuccess = createAction(
  EVensaCartAction.EditVensaCartSuccess,
  (payload: VensaCartContent, edit?: EditVensaCartPayload) => ({ payload, edit }),
);
/** The payload is null if the API did not answer. */
export const EditVensaCartFailure = createAction(
  EVensaCartAction.EditVensaCartFailure,
  (payload: ApiAnswer | null, edit?: EditVensaCartPayload) => ({ payload, edit }),
);
