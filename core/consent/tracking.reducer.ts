import { createFeatureSelector, createReducer, on } from '@ngrx/store';
import {
  InitializeTrackingSuccess,
  ResetTrackingSuccess,
  SendTrack,
} from '../events/tracking.actions';
import type { TrackerSessionId } from '../events/tracking.model';

export interface TrackingState {
  /** Not set until the tracker has given a session: usage events wait for it. */
  sessionId?: TrackerSessionId;
}

export const selectTracking = createFeatureSelector<TrackingState>('tracking');

const initialState: TrackingState = {};

export const trackingReducer = createReducer(
  initialState,
  on(InitializeTrackingSuccess, ResetTrackingSuccess, (_, { payload }): TrackingState => ({
    sessionId: payload,
  })),
  // Same content, new value: the store then publishes the slice, and the event leaves without delay.
  on(SendTrack, (state): TrackingState => ({ ...state })),
);
