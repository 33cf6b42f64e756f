import { createAction } from '@ngrx/store';

/** `invalidateToken` is false if the API has already rejected the token. */
export const Logout = createAction(
  '[User] Logout',
  (payload: { invalidateToken: boolean } = { invalidateToken: true }) => ({ payload }),
);
export const LogoutSuccess = createAction('[User] Logout Success');
export const LogoutFailure = createAction('[User] Logout Failure');

export const OAuthLogout = createAction('[User] OAuthLogout');
export const OAuthLogoutSuccess = createAction('[User] OAuthLogout Success');
export const OAuthLogoutFailure = createAction('[User] OAuthLogout Failure');
