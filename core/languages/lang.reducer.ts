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
  /** Null until a language is resolved, and for as long as none can be: the root address then asks. */
  selectedLang: Language | null;
  /** True once resolving or changing the language has ended, whether one was found or not. */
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
