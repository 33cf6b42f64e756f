import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { page } from '@core/screens/page-route';
import { AutoLoginEffect } from '@core/session/links/auto-login.effect';
import { MailedLinkEffect } from '@core/session/links/mailed-link.effect';
import { OAuthLoginEffect } from '@core/session/single-sign-on/oauth-login.effect';
import { OtpRedirectEffect } from '@core/session/links/otp-redirect.effect';
import { TeaserLoginEffect } from '@core/session/teaser/teaser-login.effect';

export const signInLinkRoutes: Routes = [
  page('loading', {
    path: '',
    providers: [
      provideEffects(OAuthLoginEffect, TeaserLoginEffect),
      provideEffects(OtpRedirectEffect, AutoLoginEffect, MailedLinkEffect),
    ],
  }),
];
