/*
 * Turns the token of a link into a session or sends the visitor elsewhere. `autoLogin$` emits a
 * tracking action, unless the link is already tracked, and then the verdict of `admit`. Success
 * opens the landing page and announces the member, while failure drops the session.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concat, from, map, of, switchMap, tap, type Observable } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { LandingService } from './landing.service';
import {
  AutoLogin,
  AutoLoginFailure,
  AutoLoginSuccess,
  type LoginRedirectPayload,
} from '../login.actions';
import { RegistrationStartService } from '../registration-start.service';
import { SessionOpeningService } from '../session-opening.service';
import { readBar, readLiveToken } from '../token';
import { MemberArrived } from '../user.actions';

/** Signs in with a member's token from a link of another site. */
@Injectable()
export class AutoLoginEffect {
  private readonly actions$ = inject(Actions);
  private readonly landing = inject(LandingService);
  private readonly opening = inject(SessionOpeningService);
  private readonly registration = inject(RegistrationStartService);

  readonly autoLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AutoLogin),
      switchMap(({ payload }) => {
        const { sourceCampaign } = payload.data;
        const track = SendTrack({
          tagId: 'autologin',
          kValue: 'autologin',
          ...(sourceCampaign && { sourceCampaign }),
        });
        // `concat` keeps the order: tracking goes out before `admit` can emit its result.
        return concat(payload.isTracked ? [] : [track], this.admit(payload));
      }),
    ),
  );

  readonly autoLoginSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AutoLoginSuccess),
      map(({ payload }) => {
        // The navigation is not awaited, so `MemberArrived` starts the loading of the member
        // record while the page opens.
        void this.landing.navigateFromPayloadAndRedirection(payload);
        return MemberArrived({ way: 'autologin' });
      }),
    ),
  );

  /**
   * Runs for both payloads: `false` after the form for new members, `true` after a rejected token.
   */
  readonly autoLoginFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AutoLoginFailure),
        tap(() => void this.opening.dropSession()),
      ),
    { dispatch: false },
  );

  private admit(
    payload: LoginRedirectPayload,
  ): Observable<ReturnType<typeof AutoLoginFailure> | ReturnType<typeof AutoLoginSuccess>> {
    // Without live claims, both checks below are skipped over and the public home opens without an
    // error.
    const claims = readLiveToken(payload.jwt);
    // Comes before the check for a bar, so a new member gets the form even if the claims also
    // contain one.
    if (claims?.need_info_first_connexion) {
      // Stored before the form opens: a reload needs the token again.
      return from(this.registration.beginWithLink(payload.jwt)).pipe(
        map(() => {
          void this.landing.open('/autologin/first-connection-information');
          return AutoLoginFailure(false);
        }),
      );
    }
    const bar = claims && readBar(claims);
    if (!claims || bar) {
      // The reason for a bar travels in the URL, for example `/fr?error=invalid-other-state`.
      void this.landing.openPublicHome(bar);
      return of(AutoLoginFailure(true));
    }
    // Success is emitted only once the session is kept, because the actions that follow rely on
    // it.
    return this.opening.keepSession(payload.jwt).pipe(map(() => AutoLoginSuccess(payload)));
  }
}
