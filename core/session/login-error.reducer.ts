import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import type { ApiErrorBody } from '../api/api-answer';
import { LoginFailure } from './login.actions';

/** The last sign-in error. The form shows and clears it. */
export const loginErrorReducer = createReducer<ApiErrorBody | null>(
  null,
  on(LoginFailure, (_, { payload }) => payload),
);

export const selectLoginFormsErrors = createSelector(
  createFeatureSelector<{ login: ApiErrorBody | null }>('formsErrors'),
  ({ login }) => login,
);
