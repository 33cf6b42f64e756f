import { createAction } from '@ngrx/store';
import type { EditVensaCartPayload, VensaCartContent } from './cart.model';

export const GetVensaCart = createAction('[Shop] Get VensaCart');
export const GetVensaCartSuccess = createAction(
  '[Shop] Get VensaCart Success',
  (payload: VensaCartContent) => ({ payload }),
);
export const GetVensaCartFailure = createAction('[Shop] Get VensaCart Failure');

/** The direction of an edit is its mode: a negative quantity loses its sign. */
export const EditVensaCart = createAction(
  '[Shop] Edit VensaCart',
  (payload: EditVensaCartPayload) => ({
    payload: { ...payload, quantity: Math.abs(payload.quantity) },
  }),
);
/** Carries the content from before the edit: the new one arrives with the fetch that follows. */
export const EditVensaCartSuccess = createAction(
  '[Shop] Edit VensaCart Success',
  (payload: VensaCartContent) => ({ payload }),
);
export const EditVensaCartFailure = createAction(
  '[Shop] Edit VensaCart Failure',
  (payload: unknown) => ({ payload }),
);
