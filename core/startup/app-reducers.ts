import { InjectionToken } from '@angular/core';
import { routerReducer } from '@ngrx/router-store';
import type { ActionReducerMap } from '@ngrx/store';
import { shopReducer } from '../cart/shop.reducer';
import { cookiesReducer } from '../consent/cookies.reducer';
import { trackingReducer } from '../consent/tracking.reducer';
import { langReducers } from '../languages/lang.reducer';
import { formsErrorsReducers } from '../session/forms-errors.reducer';
import { userReducers } from '../session/user.reducer';
import { surveyReducers } from '../surveys/survey.reducer';
import type { AppState } from './app-state';

export const appReducers: ActionReducerMap<AppState> = {
  router: routerReducer,
  lang: langReducers,
  user: userReducers,
  formsErrors: formsErrorsReducers,
  shop: shopReducer,
  tracking: trackingReducer,
  cookies: cookiesReducer,
  survey: surveyReducers,
};

export const APP_REDUCERS = new InjectionToken<ActionReducerMap<AppState>>('APP_REDUCERS', {
  factory: () => appReducers,
});
