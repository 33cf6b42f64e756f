/*
 * Reads the `user` feature of the store, so that other code need not know how its flags combine.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { UserState } from './user.model';

export const selectUser = createFeatureSelector<UserState>('user');

export const selectLoggedIn = createSelector(
  selectUser,
  ({ loginChecked, loggedIn }) => loginChecked && loggedIn,
);

/**
 * Can be set while nobody is signed in: `AutoLogin` stores the link's token before it succeeds.
 */
export const selectJwt = createSelector(selectUser, ({ jwt }) => jwt);

/**
 * Null until the sign-in has succeeded, even if the state already contains a token.
 */
export const selectMemberToken = createSelector(selectUser, ({ loggedIn, jwt }) =>
  loggedIn ? jwt : null,
);

/** May be undefined, null or false: see `UserState`. */
export const selectAuthenticatedUser = createSelector(selectUser, ({ user }) => user);

/**
 * A missing flag counts as no preview.
 */
export const selectPreview = createSelector(selectUser, ({ preview }) => preview === true);

/** Members with a teaser link have limited access. */
export const isTeaser = (user: UserState['user']): boolean =>
  (user && user.roles?.includes('ROLE_TEASER')) || false;

export const selectUserTeaser = createSelector(selectAuthenticatedUser, isTeaser);
