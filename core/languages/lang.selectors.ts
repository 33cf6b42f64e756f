import { createSelector } from '@ngrx/store';
import type { AppState } from '../startup/app-state';

export const selectLang = (state: AppState) => state.lang;
export const selectSelectedLang = createSelector(selectLang, (lang) => lang.selectedLang);
export const selectLangList = createSelector(selectLang, (lang) => lang.langs);
