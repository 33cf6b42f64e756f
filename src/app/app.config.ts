/*
 * Assembles everything the application injects at start: error handling, start-up steps, the
 * request chain, translations, the router and the NgRx store with its effects. Most behaviour
 * comes from the core; this app contributes its environment, routes, screens, member effects and
 * the replacement of missing pictures. Angular runs the initializers first and creates the root
 * component when they are done, after which the router makes its first navigation.
 */
import {
  ApplicationConfig,
  ErrorHandler,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { PlatformLocation } from '@angular/common';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import { provideRouter, withNavigationErrorHandler, withRouterConfig } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore } from '@ngrx/router-store';
import { provideStore } from '@ngrx/store';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { CookiesEffect } from '@core/consent/cookies.effect';
import { TrackingEffect } from '@core/consent/tracking.effect';
import { handleFailedNavigation } from '@core/errors/failed-navigation';
import { LangEffect } from '@core/language-change/lang.effect';
import { RouteStateSerializer } from '@core/screens/route-state.serializer';
import { PageLocation } from '@core/native/page-location';
import { provideScreens } from '@core/startup/templates';
import { provideTranslations } from '@core/languages/translations';
import { APP_REDUCERS } from '@core/startup/app-reducers';
import { ENVIRONMENT } from '@core/programme/environment';
import { ErrorHandlerService } from '@core/errors/error-handler.service';
import {
  addStartVoters,
  programDefinitionFactory,
  translateFactory,
} from '@core/startup/initializers';
import { provideMemberEffects } from '@core/startup/member-effects';
import { provideRequestChain } from '@core/startup/request-chain';
import { GetUserEffect } from '@core/session/get-user.effect';
import { LoginCheckEffect } from '@core/session/login-check.effect';
import { LoginEffect } from '@core/session/login/login.effect';
import { LogoutEffect } from '@core/session/logout.effect';
import { UpdateLastLoginEffect } from '@core/session/update-last-login.effect';
import { environment } from '../environments/environment';
import { routes } from './routes/routes';
import { replaceMissingPictures } from './shared/picture/missing-pictures';
import { screens } from './templates';

/**
 * Angular calls the initializers in the listed order but doesn't await one before it calls the
 * next, so a step that needs an earlier asynchronous result must wait for it itself. `useExisting`
 * makes a token an alias: whoever injects ErrorHandler or PlatformLocation gets the same instance
 * as those who inject the core class. With `resolveNavigationPromiseOnError`, a failed navigation
 * resolves to false instead of rejecting. The dynamic import lets the member effects load apart
 * from the start code. Store devtools are left out where the build sets `ngDevMode` to false.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: ErrorHandlerService },
    { provide: ENVIRONMENT, useValue: environment },

    // Reopened pages keep their styles.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },

    // Run in this order, before the first screen
    provideAppInitializer(addStartVoters),
    provideAppInitializer(translateFactory),
    provideAppInitializer(programDefinitionFactory),
    provideAppInitializer(replaceMissingPictures),
    provideScreens(screens),

    provideRequestChain(),
    provideTranslations(),

    { provide: PlatformLocation, useExisting: PageLocation },
    // Its initial navigation starts after the root component, whose set-up observes it.
    provideRouter(
      routes,
      withNavigationErrorHandler(handleFailedNavigation),
      withRouterConfig({ resolveNavigationPromiseOnError: true }),
    ),

    provideStore(APP_REDUCERS),
    provideEffects(LangEffect, TrackingEffect, CookiesEffect),
    provideEffects(LoginCheckEffect, LoginEffect),
    provideEffects(GetUserEffect, UpdateLastLoginEffect, LogoutEffect),
    provideMemberEffects(() => import('./member-effects').then((m) => m.memberEffects)),
    provideRouterStore({ serializer: RouteStateSerializer }),
    typeof ngDevMode === 'undefined' || ngDevMode ? provideStoreDevtools() : [],
  ],
};
