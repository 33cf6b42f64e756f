import { createReducer, on } from '@ngrx/store';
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

const initialState: TrackingState = {};

export const trackingReducer = createReducer(
  initialState,
  on(InitializeTrackingSuccess, ResetTrackingSuccess, (_, { payload }): TrackingState => ({
    sessionId: payload,
  })),
  // Same content, new value: the store then publishes, and waiting events leave without delay.
  on(SendTrack, (state): TrackingState => ({ ...state })),
);
