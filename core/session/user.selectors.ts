import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { UserState } from './user.model';

export const selectUser = createFeatureSelector<UserState>('user');

export const selectLoggedIn = createSelector(
  selectUser,
  ({ loginChecked, loggedIn }) => loginChecked && loggedIn,
);

/** The token that every request carries. */
export const selectJwt = createSelector(selectUser, ({ jwt }) => jwt);

/** The token of the member who is signed in. */
export const selectMemberToken = createSelector(selectUser, ({ loggedIn, jwt }) =>
  loggedIn ? jwt : null,
);

/** The member record, or one of its three empty values. */
export const selectAuthenticatedUser = createSelector(selectUser, ({ user }) => user);

export const selectPreview = createSelector(selectUser, ({ preview }) => preview === true);

/** Members who came through a teaser link see the programme, but cannot use it yet. */
export const isTeaser = (user: UserState['user']): boolean =>
  (user && user.roles?.includes('ROLE_TEASER')) || false;

export const selectUserTeaser = createSelector(selectAuthenticatedUser, isTeaser);
