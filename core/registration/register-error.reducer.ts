import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import type { ApiErrorBody } from '../api/api-answer';
import { AutoLoginRegisterFailure, RegisterFailure } from './register.actions';

/** The last refusal of a registration, which the form shows and clears itself. */
export const registerErrorReducer = createReducer<ApiErrorBody | null>(
  null,
  on(RegisterFailure, AutoLoginRegisterFailure, (_, { payload }) => payload),
);

export const selectRegisterFormsErrors = createSelector(
  createFeatureSelector<{ register: ApiErrorBody | null }>('formsErrors'),
  ({ register }) => register,
);
