/*
 * Selectors for the "lang" state; LocaleGuard uses the whole slice, as it needs langChecked and
 * selectedLang together.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { LangState } from './lang.reducer';

export const selectLang = createFeatureSelector<LangState>('lang');
export const selectSelectedLang = createSelector(selectLang, (lang) => lang.selectedLang);
export const selectLangList = createSelector(selectLang, (lang) => lang.langs);
