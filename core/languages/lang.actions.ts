/*
 * NgRx actions for listing, setting and changing the language. The reducer ignores the three
 * requests and handles only their outcomes.
 */
import { createAction } from '@ngrx/store';
import type { BrotherProgramme } from '../programme/brother-programme.model';
import type { Language } from '../programme/language.model';

export interface ChangeLangPayload {
  /** Null for an unknown language: the change fails. */
  language: Language | null;
  brothers: BrotherProgramme[];
}

export const GetLangs = createAction('[Lang] Get Langs');
export const GetLangsSuccess = createAction('[Lang] Get Langs Success', (payload: Language[]) => ({
  payload,
}));

export const SetLang = createAction('[Lang] Set Lang');
export const SetLangSuccess = createAction('[Lang] Set Lang Success', (payload: Language) => ({
  payload,
}));
/**
 * Ends the language check as well: langChecked becomes true, so LocaleGuard stops waiting.
 */
export const SetLangFailure = createAction('[Lang] Set Lang Failure');

export const ChangeLang = createAction('[Lang] Change Lang', (payload: ChangeLangPayload) => ({
  payload,
}));
/**
 * Narrows the language to non-null, because the reducer copies it into selectedLang.
 */
export const ChangeLangSuccess = createAction(
  '[Lang] Change Lang Success',
  (payload: ChangeLangPayload & { language: Language }) => ({ payload }),
);
export const ChangeLangFailure = createAction('[Lang] Change Lang Failure');
