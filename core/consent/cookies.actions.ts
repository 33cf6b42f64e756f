/*
 * Defines the messages that start consent initialization, change or save decisions, and report the
 * outcome. The effects answer a request with a success or failure action, and the reducer stores
 * what the successes carry. Allowing, refusing and saving share one pair of results. Toggling has
 * no result, since it leaves the list unsaved.
 */
import { createAction } from '@ngrx/store';
import type { CookiesAuthorization } from './cookies.model';

export const InitializeCookies = createAction(
  '[Cookies] Initialize Cookies',
  /** `requiredOnly` is true for visitors, who have no `userId`. */
  (payload: { requiredOnly: boolean; userId?: number }) => ({ payload }),
);
export const InitializeCookiesSuccess = createAction(
  '[Cookies] Initialize Cookies Success',
  (payload: {
    cookiesAuthorizations: CookiesAuthorization[];
    wereCookiesAuthorizationsSet: boolean;
  }) => ({ payload }),
);
export const InitializeCookiesFailure = createAction('[Cookies] Initialize Cookies Failure');

export const AllowAllCookies = createAction(
  '[Cookies] Allow All Cookies',
  (payload: { requiredOnly: boolean; userId?: number }) => ({ payload }),
);
/**
 * Without `userId` the refusal is recorded under the visitor key. Required categories stay
 * accepted.
 */
export const DisallowAllCookies = createAction(
  '[Cookies] Disallow All Cookies',
  (payload: { userId?: number }) => ({ payload }),
);
export const ToggleCookie = createAction(
  '[Cookies] Toggle Cookie',
  /** Without `state`, the current decision is inverted. */
  (payload: { cookieId: number; userId?: number; state?: boolean }) => ({ payload }),
);
export const SaveCookies = createAction(
  '[Cookies] Save Cookies',
  (payload: { userId?: number }) => ({ payload }),
);
/**
 * Also sent when another tab's decision is taken over.
 */
export const SaveCookiesSuccess = createAction(
  '[Cookies] Save Cookies Success',
  (payload: CookiesAuthorization[]) => ({ payload }),
);
export const SaveCookiesFailure = createAction('[Cookies] Save Cookies Failure');
