/*
 * Exchanges a one-time token for a member's token and acts on the result. The exchange has three
 * ends: a failure, a handover to `AutoLogin` for members whose first-connection details are
 * needed, or a kept session followed by `OtpRedirectSuccess`. The success effect opens the target
 * page and announces the member, while the failure effect drops the session and opens the public
 * home.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concat, map, of, switchMap, tap } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { AlertService } from '../../screens/alerts/alert.service';
import { AuthenticationService } from '../authentication.service';
import { LandingService } from './landing.service';
import { LINK_EXPIRED } from './mailed-link.effect';
import {
  AutoLogin,
  OtpRedirect,
  OtpRedirectFailure,
  OtpRedirectSuccess,
  type LoginRedirectPayload,
} from '../login.actions';
import { SessionOpeningService } from '../session-opening.service';
import { readLiveToken } from '../token';
import { MemberArrived } from '../user.actions';

/** Signs in with a link that can be used once. */
@Injectable()
export class OtpRedirectEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly landing = inject(LandingService);
  private readonly opening = inject(SessionOpeningService);

  /**
   * `concat` sends the tracking action before the exchange is subscribed, so attempts that fail
   * are tracked as well. `catchError` covers the whole exchange, including an error while the
   * session is being kept.
   */
  readonly otpRedirect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OtpRedirect),
      switchMap(({ payload }) =>
        concat(
          of(SendTrack({ tagId: 'autologin', kValue: 'otp_redirect' })),
          this.exchange(payload).pipe(catchError(() => of(OtpRedirectFailure(true)))),
        ),
      ),
    ),
  );

  readonly otpRedirectSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OtpRedirectSuccess),
      map(({ payload }) => {
        void this.landing.navigateFromPayloadAndRedirection(payload);
        // The answer may come without a user; the member is then announced with a null id.
        return MemberArrived({ way: 'one-time-link', userId: payload.user?.id ?? null });
      }),
    ),
  );

  readonly otpRedirectFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OtpRedirectFailure),
        tap(() => {
          this.alerts.error(LINK_EXPIRED);
          void this.opening.dropSession();
          void this.landing.openPublicHome();
        }),
      ),
    { dispatch: false },
  );

  private exchange({ jwt: otp, state, data }: LoginRedirectPayload) {
    return this.authentication.otpRedirectLogin(otp).pipe(
      switchMap(({ token: jwt, user }) => {
        // A token without live claims is refused like a missing one, before anything is stored.
        const claims = readLiveToken(jwt);
        if (!jwt || !claims) return of(OtpRedirectFailure(true));
        // `AutoLogin` opens the first-connection form for this token.
        if (claims.need_info_first_connexion) {
          return of(AutoLogin({ jwt, state, data, isTracked: true }));
        }
        // The success action must wait for the kept session, because it starts the navigation to
        // the member's page.
        return this.opening
          .keepSession(jwt, user)
          .pipe(map(() => OtpRedirectSuccess({ jwt, state, data, user })));
      }),
    );
  }
}
