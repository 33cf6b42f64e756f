import { createSelector } from '@ngrx/store';
import type { AppState } from '../startup/app-state';

export const selectFormsErrors = (state: AppState) => state.formsErrors;
export const selectLoginFormsErrors = createSelector(selectFormsErrors, ({ login }) => login);
export const selectRegisterFormsErrors = createSelector(
  selectFormsErrors,
  ({ register }) => register,
);
