/*
 * Keeps the payload of the latest registration failure as the whole state. A failure with a null
 * payload therefore empties it.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import type { ApiErrorBody } from '../api/api-answer';
import { AutoLoginRegisterFailure, RegisterFailure } from './register.actions';

/** The last registration error. The form shows and clears it. */
export const registerErrorReducer = createReducer<ApiErrorBody | null>(
  null,
  on(RegisterFailure, AutoLoginRegisterFailure, (_, { payload }) => payload),
);

/**
 * Works only if the reducer is registered as `register` within the feature `formsErrors`.
 */
export const selectRegisterFormsErrors = createSelector(
  createFeatureSelector<{ register: ApiErrorBody | null }>('formsErrors'),
  ({ register }) => register,
);
