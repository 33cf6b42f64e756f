import type { Routes } from '@angular/router';
import { CardActivationModuleEnabledGuard } from '@core/screens/module.guards';
import { page } from '@core/screens/page-route';
import { LoggedInGuard, LoggedOutGuard } from '@core/session/session.guards';
import { signInLink } from './sign-in-link';

/** Sign-in by password or link */
export const signInRoutes = (): Routes => [
  page('login', { path: 'login', canActivate: [LoggedOutGuard] }),
  page('forgottenPassword', {
    path: 'forgotten-password',
    canActivate: [LoggedOutGuard, CardActivationModuleEnabledGuard],
  }),
  page('resetPassword', {
    path: 'forgot-password/:token',
    canActivate: [LoggedOutGuard, CardActivationModuleEnabledGuard],
  }),
  page('loginAcceptCgu', { path: 'accept-cgu', canActivate: [LoggedInGuard] }),
  signInLink('oauth/callback'),
  signInLink('otp_redirect/:otpToken'),
  signInLink('simple-login/:simpleLoginToken'),
  signInLink('teaser/:teaserToken/:teaserTarget'),
  {
    path: 'newsletter_redirect/:newsletterToken',
    children: [signInLink(':partnerSlug'), signInLink('')],
  },
];
