import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import type { ApiErrorBody } from '../api/api-answer';
import { LoginFailure } from './login.actions';

/** The last refusal of a password, which the form shows and clears itself. */
export const loginErrorReducer = createReducer<ApiErrorBody | null>(
  null,
  on(LoginFailure, (_, { payload }) => payload),
);

export const selectLoginFormsErrors = createSelector(
  createFeatureSelector<{ login: ApiErrorBody | null }>('formsErrors'),
  ({ login }) => login,
);
