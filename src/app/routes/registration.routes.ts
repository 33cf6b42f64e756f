import type { Routes } from '@angular/router';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import { RegisterGuard } from '@core/registration/register.guard';
import { CardActivationModuleEnabledGuard } from '@core/screens/module.guards';
import { page } from '@core/screens/page-route';
import { LoggedInGuard, LoggedOutGuard } from '@core/session/session.guards';
import { registering } from './registering';
import { signInLink } from './sign-in-link';

/** Registration by card or link */
export const registrationRoutes = (): Routes => [
  registering('register', {
    path: 'autologin/first-connection-information',
    data: { isAutologin: true },
  }),
  page('registerQuizQuestion', {
    path: 'autologin/quiz-question',
    canActivate: [LoggedInGuard, EntityInformationGuard],
    data: { isAutologin: true },
  }),
  page('registerConfirmation', {
    path: 'autologin/confirmation',
    canActivate: [LoggedInGuard, EntityInformationGuard],
  }),
  // After the more specific paths
  signInLink('autologin/:token/:user'),

  registering('register', {
    path: 'smooth-register/:token',
    canActivate: [LoggedOutGuard],
    data: { isSmoothRegister: true },
  }),
  registering('register', {
    path: 'simple-register/:simpleRegisterToken',
    canActivate: [LoggedOutGuard],
    data: { isSimpleRegister: true },
  }),
  registering('register', {
    path: 'register/information',
    canActivate: [LoggedOutGuard, RegisterGuard, CardActivationModuleEnabledGuard],
    data: { isAutologin: false },
  }),
  page('registerQuizQuestion', {
    path: 'register/quiz-question',
    canActivate: [LoggedInGuard, CardActivationModuleEnabledGuard, EntityInformationGuard],
    data: { isAutologin: false },
  }),
  page('registerConfirmation', {
    path: 'register/confirmation',
    canActivate: [LoggedInGuard, CardActivationModuleEnabledGuard, EntityInformationGuard],
  }),
  page('registerCheckCard', { path: 'register/check-card', canActivate: [LoggedOutGuard] }),
  registering('registerAcceptCgu', { path: 'register/accept-cgu' }),
  page('registerToConfirm', { path: 'register/to-confirm' }),
  registering('confirmRegister', { path: 'confirm-register/:token' }),
  page('askCard', { path: 'ask-card', data: { breadcrumb: 'askCard' } }),
];
