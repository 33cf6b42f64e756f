/*
 * Keeps the latest error body of the registration and sign-in forms in separate slots, so that a
 * failure in one form leaves the other's error in place.
 */
import { createReducer, on } from '@ngrx/store';
import { AutoLoginRegisterFailure, RegisterFailure } from '../registration/register.actions';
import { LoginFailure } from './login.actions';
import type { ApiErrorBody } from './user.model';

/** The last refusal of each form, which the form shows and clears itself. */
export interface FormsErrorsState {
  register: ApiErrorBody | null;
  login: ApiErrorBody | null;
}

const initialState: FormsErrorsState = { register: null, login: null };

/**
 * Both kinds of registration failure write to the same slot, so the later one replaces the
 * earlier.
 */
export const formsErrorsReducers = createReducer(
  initialState,
  on(RegisterFailure, AutoLoginRegisterFailure, (state, { payload }): FormsErrorsState => ({
    ...state,
    register: payload,
  })),
  on(LoginFailure, (state, { payload }): FormsErrorsState => ({ ...state, login: payload })),
);
