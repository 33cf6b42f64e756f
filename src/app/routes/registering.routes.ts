/*
 * Wraps one page in an empty path and provides both effects on that route, so they are registered
 * when its lazy routes are loaded.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { RegisterEffect } from '@core/registration/register.effect';
import type { PageKey } from '@core/screens/template-key';
import { page } from '@core/screens/page-route';
import { AutoLoginEffect } from '@core/session/links/auto-login.effect';

export const registeringRoutes = (key: PageKey): Routes => [
  page(key, { path: '', providers: [provideEffects(RegisterEffect, AutoLoginEffect)] }),
];
