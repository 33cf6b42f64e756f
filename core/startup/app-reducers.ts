/*
 * Defines the root state and the map that gives each slice its reducer. The store passes every
 * action to all of them, and each returns its slice, unchanged if the action does not concern it.
 * The map is offered through an injection token.
 */
import { InjectionToken } from '@angular/core';
import { routerReducer, type RouterReducerState } from '@ngrx/router-store';
import { combineReducers, type Action, type ActionReducerMap } from '@ngrx/store';
import { shopReducer, type ShopState } from '../cart/shop.reducer';
import { cookiesReducer, type CookiesState } from '../consent/cookies.reducer';
import { trackingReducer, type TrackingState } from '../consent/tracking.reducer';
import { langReducers, type LangState } from '../languages/lang.reducer';
import { registerErrorReducer } from '../registration/register-error.reducer';
import { registeringUserReducer } from '../registration/registering-user.reducer';
import { loginErrorReducer } from '../session/login-error.reducer';
import type { UserState } from '../session/user.model';
import { userReducers } from '../session/user.reducer';
import { surveyReducers, type SurveyState } from '../surveys/survey.reducer';

/** The root state. None of it is persisted. Each room selects its own slice. */
export interface AppState {
  router: RouterReducerState;
  lang: LangState;
  user: UserState;
  formsErrors: ReturnType<typeof formsErrorsReducer>;
  shop: ShopState;
  tracking: TrackingState;
  cookies: CookiesState;
  survey: SurveyState;
}

const formsErrorsReducer = combineReducers({
  register: registerErrorReducer,
  login: loginErrorReducer,
});

export const appReducers: ActionReducerMap<AppState> = {
  router: routerReducer,
  lang: langReducers,
  // Two reducers share this slice. The second gets the result of the first with the same action,
  // so it has the last word on the user.
  user: (state: UserState | undefined, action: Action) =>
    registeringUserReducer(userReducers(state, action), action),
  formsErrors: formsErrorsReducer,
  shop: shopReducer,
  tracking: trackingReducer,
  cookies: cookiesReducer,
  survey: surveyReducers,
};

/**
 * The factory provides the token by itself, so the map can be injected without a separate
 * provider.
 */
export const APP_REDUCERS = new InjectionToken<ActionReducerMap<AppState>>('APP_REDUCERS', {
  factory: () => appReducers,
});
