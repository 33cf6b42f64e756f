import { createAction } from '@ngrx/store';

/** `invalidateToken` is false if the API has already rejected the token. */
export const Logout = createAction(
  '[User] Logout',
  (payload: { invalidateToken: boolean } = { invalidateToken: true }) => ({ payload }),
);
/** `hasExpired` is true where the API ended the session, not the member. */
export const LogoutSuccess = createAction(
  '[User] Logout Success',
  (payload: { hasExpired: boolean } = { hasExpired: false }) => ({ payload }),
);
export const LogoutFailure = createAction('[User] Logout Failure');

export const OAuthLogout = createAction('[User] OAuthLogout');
export const OAuthLogoutSuccess = createAction('[User] OAuthLogout Success');
export const OAuthLogoutFailure = createAction('[User] OAuthLogout Failure');
