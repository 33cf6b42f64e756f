/*
 * Turns the token of a mailed link into a kept session, or into an alert and a visit to the public
 * home. One effect per kind of link exchanges the token and answers with a success or failure
 * action. Both successes then share one effect, which keeps the session first and only afterwards
 * navigates, announces the member and tracks the sign-in. The failure effects dispatch nothing, so
 * the flow ends there.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap, tap } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { AlertService } from '../../screens/alerts/alert.service';
import { AuthenticationService, type LinkSession } from '../authentication.service';
import { CardRenewService } from '../card-renewal/card-renew.service';
import { LandingService } from './landing.service';
import {
  NewsletterLogin,
  NewsletterLoginFailure,
  NewsletterLoginSuccess,
  SimpleLogin,
  SimpleLoginFailure,
  SimpleLoginSuccess,
  type LinkTarget,
} from '../login.actions';
import type { AuthenticatedUser } from '../user.model';
import { SessionOpeningService } from '../session-opening.service';
import { readBar } from '../token';
import { MemberArrived } from '../user.actions';

export const LINK_EXPIRED = 'ZELBO.user.error.newsletter_link_expired';

/** Signs in with the link of a newsletter or of a sign-in mail. */
@Injectable()
export class MailedLinkEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly cardRenew = inject(CardRenewService);
  private readonly landing = inject(LandingService);
  private readonly opening = inject(SessionOpeningService);

  /**
   * `catchError` sits on the inner request: a failed exchange becomes an action and the effect
   * goes on listening for the next link. A second `NewsletterLogin` drops the answer to a request
   * that is still running.
   */
  readonly newsletterLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsletterLogin),
      switchMap(({ payload }) =>
        this.authentication.newsletterLogin(payload.newsletterToken).pipe(
          map((answer) => this.admitReader(answer, payload)),
          catchError(() => of(NewsletterLoginFailure({ redirectError: null }))),
        ),
      ),
    ),
  );

  /**
   * An answer without a token ends like a failed request: both become `SimpleLoginFailure`.
   */
  readonly simpleLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SimpleLogin),
      switchMap(({ payload: { simpleLoginToken, state, data } }) =>
        this.authentication.checkSimpleLoginToken(simpleLoginToken).pipe(
          map(({ token: jwt }) =>
            jwt ? SimpleLoginSuccess({ jwt, state, data }) : SimpleLoginFailure(),
          ),
          catchError(() => of(SimpleLoginFailure())),
        ),
      ),
    ),
  );

  readonly success$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsletterLoginSuccess, SimpleLoginSuccess),
      switchMap(({ type, payload }) =>
        this.opening.keepSession(payload.jwt).pipe(
          switchMap(() => {
            // Both successes have the same payload type, so only the action type tells them apart.
            // A sign-in mail arrives as `mailed-link` but is tracked as `simple_login`; a
            // newsletter uses `newsletter` for both.
            const isNewsletter = type === NewsletterLoginSuccess.type;
            // The navigation is not awaited, so the two actions below go out while it may still be
            // running.
            void this.landing.navigateFromPayloadAndRedirection(payload);
            return [
              MemberArrived({ way: isNewsletter ? 'newsletter' : 'mailed-link' }),
              SendTrack({
                tagId: 'autologin',
                kValue: isNewsletter ? 'newsletter' : 'simple_login',
                sourceCampaign: payload.data['s'] || '-1',
              }),
            ];
          }),
        ),
      ),
    ),
  );

  readonly newsletterLoginFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NewsletterLoginFailure),
        tap(({ payload: { redirectError } }) => {
          // A code such as `not-authorized` is handed to the public home instead of an alert.
          // Null, for example after a failed request, shows the expired-link message.
          if (!redirectError) {
            this.alerts.error(LINK_EXPIRED);
          }
          void this.opening.dropSession();
          void this.landing.openPublicHome(redirectError);
        }),
      ),
    { dispatch: false },
  );

  readonly simpleLoginFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SimpleLoginFailure),
        tap(() => {
          this.alerts.error(LINK_EXPIRED);
          void this.opening.dropSession();
          void this.landing.openPublicHome();
        }),
      ),
    { dispatch: false },
  );

  /**
   * Decides on the newsletter's answer. The renewal notice is announced first, so refused readers
   * get it too. Success needs a token, a user and no bar: with a token and a user barred as
   * `not-authorized`, the result is a failure with that code; without a user it is a failure with
   * null.
   */
  private admitReader(
    { token: jwt, user }: LinkSession<Partial<AuthenticatedUser>>,
    { state, data }: LinkTarget,
  ) {
    this.cardRenew.announce(user?.renew);
    const redirectError = user ? readBar(user) : null;
    return jwt && user && !redirectError
      ? NewsletterLoginSuccess({ jwt, state, data })
      : NewsletterLoginFailure({ redirectError });
  }
}
