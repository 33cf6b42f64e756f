/*
 * Reads each form's latest error from the `formsErrors` feature state, the key under which the
 * reducer must be registered.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { FormsErrorsState } from './forms-errors.reducer';

export const selectFormsErrors = createFeatureSelector<FormsErrorsState>('formsErrors');
export const selectLoginFormsErrors = createSelector(selectFormsErrors, ({ login }) => login);
export const selectRegisterFormsErrors = createSelector(
  selectFormsErrors,
  ({ register }) => register,
);
