/*
 * Declares the store actions that start and reset the tracker and send it events. Data always
 * travels under payload: the session id after a success, or the event to send.
 */
import { createAction } from '@ngrx/store';
import type { EventTrack, TrackerSessionId } from './tracking.model';

// The inconsistent spelling of the types is intended: reports rely on it.
export const InitializeTracking = createAction('[Tracking] Initialization');
export const InitializeTrackingSuccess = createAction(
  '[Tracking] Initialization Success',
  (payload: TrackerSessionId) => ({ payload }),
);
export const InitializeTrackingFailure = createAction('[Tracking] Initialization Failure');
export const ResetTracking = createAction('[Tracking] Reset tracking');
export const ResetTrackingSuccess = createAction(
  '[Tracking] Reset tracking success',
  (payload: TrackerSessionId) => ({ payload }),
);
/**
 * SendTrack({ tagId: 'Nav_5' }) gives an action with payload.tagId 'Nav_5'.
 */
export const SendTrack = createAction('[Tracking] Send Track', (payload: EventTrack) => ({
  payload,
}));
