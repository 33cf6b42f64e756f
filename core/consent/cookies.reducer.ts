/*
 * Keeps the store's copy of the consent list, replaced on initialization and on save. Toggling has
 * no case here, so unsaved changes stay in the service.
 */
import { createReducer, on } from '@ngrx/store';
import {
  InitializeCookiesFailure,
  InitializeCookiesSuccess,
  SaveCookiesSuccess,
} from './cookies.actions';
import type { CookiesAuthorization } from './cookies.model';

export interface CookiesState {
  /** True after initialization, even if it failed */
  cookiesInitialized: boolean;
  cookiesAuthorizations?: CookiesAuthorization[];
  /** True if no category lacks a decision */
  whereCookiesAuthorizationsSet?: boolean;
}

const initialState: CookiesState = { cookiesInitialized: false };

/**
 * A failure drops any earlier list and leaves the flag undefined instead of false.
 * injectCookiesDecided lets that pass, so dialogs waiting for it can go ahead.
 */
export const cookiesReducer = createReducer(
  initialState,
  on(InitializeCookiesSuccess, (_, { payload }): CookiesState => ({
    cookiesInitialized: true,
    cookiesAuthorizations: payload.cookiesAuthorizations,
    whereCookiesAuthorizationsSet: payload.wereCookiesAuthorizationsSet,
  })),
  on(InitializeCookiesFailure, (): CookiesState => ({ cookiesInitialized: true })),
  on(SaveCookiesSuccess, (state, { payload }): CookiesState => ({
    ...state,
    cookiesAuthorizations: payload,
    whereCookiesAuthorizationsSet: true,
  })),
);
