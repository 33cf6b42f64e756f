import { createFeatureSelector, createReducer, on } from '@ngrx/store';
import {
  InitializeTrackingSuccess,
  ResetTrackingSuccess,
  SendTrack,
} from '../events/tracking.actions';
import type { TrackerSessionId } from '../events/tracking.model';

export interface TrackingState {
  /** Undefined until the tracker has returned a session. Events wait for it. */
  sessionId?: TrackerSessionId;
}

export const selectTracking = createFeatureSelector<TrackingState>('tracking');

const initialState: TrackingState = {};

export const trackingReducer = createReducer(
  initialState,
  on(InitializeTrackingSuccess, ResetTrackingSuccess, (_, { payload }): TrackingState => ({
    sessionId: payload,
  })),
  // A new object with the same content: subscribers are notified, and the event is sent at once.
  on(SendTrack, (state): TrackingState => ({ ...state })),
);
