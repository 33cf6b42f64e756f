/*
 * Reads the consent state from the store's `cookies` slice, narrowing it from the list to one
 * category's decision.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CookiesState } from './cookies.reducer';

export const selectCookies = createFeatureSelector<CookiesState>('cookies');
export const selectCookiesAuthorizations = createSelector(
  selectCookies,
  (cookies) => cookies.cookiesAuthorizations,
);

/** Not memoized across calls: keep the returned selector. */
export const selectCookieByType = (type: string) =>
  createSelector(
    selectCookiesAuthorizations,
    (authorizations) => authorizations?.find((cookie) => cookie.type === type) ?? null,
  );

/**
 * Null without a matching category or decision. An optional category gives its map by member, not
 * a plain yes or no.
 */
export const selectCookieAuthorizationByType = (type: string) =>
  createSelector(selectCookieByType(type), (cookie) => cookie?.state ?? null);
