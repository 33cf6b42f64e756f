/*
 * Names the events around the signed-in member: arrival, loading of the user record and reporting
 * of the visit. Effects listen and answer with the success or failure action; of these, the
 * session reducer handles only `GetUserSuccess`.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { createAction } from '@ngrx/store';
import type { AuthenticatedUser } from './user.model';

/**
 * `UpdateLastLoginEffect` reports only some of these ways, so a new one is not reported until it
 * is added to its list.
 */
export type WayIn =
  | 'stored-session'
  | 'password'
  | 'renewed-card'
  | 'autologin'
  | 'one-time-link'
  | 'newsletter'
  | 'mailed-link'
  | 'single-sign-on'
  | 'teaser'
  | 'registration';

/** A member has signed in. Other features listen and load their data. */
export const MemberArrived = createAction(
  '[User] Member Arrived',
  (payload: { way: WayIn; userId?: number | null }) => ({ payload }),
);

export const GetUser = createAction('[User] Get User');
export const GetUserSuccess = createAction(
  '[User] Get User Success',
  (payload: AuthenticatedUser) => ({ payload }),
);
export const GetUserFailure = createAction(
  '[User] Get User Failure',
  (payload: HttpErrorResponse) => ({ payload }),
);

/**
 * Sends nothing until the user record is in the store. Ignored while an earlier one is still
 * running.
 */
export const UpdateLastLogin = createAction('[User] Update last login');
export const UpdateLastLoginSuccess = createAction('[User] Update last login Success');
export const UpdateLastLoginFailure = createAction(
  '[User] Update last login Failure',
  (payload: HttpErrorResponse) => ({ payload }),
);
