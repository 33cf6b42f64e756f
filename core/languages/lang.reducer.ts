import { createReducer, on } from '@ngrx/store';
import {
  ChangeLangFailure,
  ChangeLangSuccess,
  GetLangsSuccess,
  SetLangFailure,
  SetLangSuccess,
} from './lang.actions';
import { LANG_LIST, type Language } from '../programme/language.model';

export interface LangState {
  langs: readonly Language[];
  /** Null until a language is found. Without one, the root page shows the language choice. */
  selectedLang: Language | null;
  /** True once the first check has ended, with or without a language. */
  langChecked: boolean;
}

const initialState: LangState = { langs: LANG_LIST, selectedLang: null, langChecked: false };

export const langReducers = createReducer(
  initialState,
  on(GetLangsSuccess, (state, { payload }): LangState => ({ ...state, langs: payload })),
  on(SetLangSuccess, (state, { payload }): LangState => ({
    ...state,
    selectedLang: payload,
    langChecked: true,
  })),
  on(ChangeLangSuccess, (state, { payload }): LangState => ({
    ...state,
    selectedLang: payload.language,
    langChecked: true,
  })),
  on(SetLangFailure, ChangeLangFailure, (state): LangState => ({ ...state, langChecked: true })),
);
