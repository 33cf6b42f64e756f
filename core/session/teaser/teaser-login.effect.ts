/*
 * Exchanges a teaser token for a session and then opens the page that the link points to. admit
 * keeps the session and sends TeaserLoginSuccess; openTarget runs after it and waits for the store
 * to report the sign-in. A failure in either step becomes TeaserLoginFailure, which shows an
 * alert, drops the session and opens the public home.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  concat,
  first,
  ignoreElements,
  map,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { SetLang } from '../../languages/lang.actions';
import { AlertService } from '../../screens/alerts/alert.service';
import { LoaderService } from '../../screens/loader.service';
import { LandingService } from '../links/landing.service';
import {
  TeaserLogin,
  TeaserLoginFailure,
  TeaserLoginSuccess,
  type TeaserData,
} from '../login.actions';
import { SessionOpeningService } from '../session-opening.service';
import { TeaserService } from './teaser.service';
import { MemberArrived } from '../user.actions';
import { selectLoggedIn } from '../user.selectors';

/** Signs in with a teaser link, which gives limited access. */
@Injectable()
export class TeaserLoginEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly landing = inject(LandingService);
  private readonly loader = inject(LoaderService);
  private readonly opening = inject(SessionOpeningService);
  private readonly store = inject(Store);
  private readonly teasers = inject(TeaserService);

  /**
   * concat starts openTarget only when admit has completed. As catchError covers both, a failed
   * lookup of the target also ends the session that admit has just kept.
   */
  readonly teaserLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TeaserLogin),
      switchMap(({ payload }) =>
        concat(this.admit(payload.token), this.openTarget(payload)).pipe(
          catchError(() => of(TeaserLoginFailure())),
        ),
      ),
    ),
  );

  readonly teaserLoginSuccess = createEffect(() =>
    this.actions$.pipe(
      ofType(TeaserLoginSuccess),
      switchMap(() => [MemberArrived({ way: 'teaser' }), SetLang()]),
    ),
  );

  /**
   * dispatch is off because tap lets TeaserLoginFailure through: sent again, it would trigger this
   * effect without end.
   */
  readonly teaserLoginFailure = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TeaserLoginFailure),
        tap(() => {
          this.alerts.show('ZELBO.teaser.error.token');
          void this.opening.dropSession();
          void this.landing.openPublicHome();
        }),
      ),
    { dispatch: false },
  );

  /**
   * Requires a token and a user id. An answer with a token but no user becomes an error, and so
   * TeaserLoginFailure.
   */
  private admit(teaserToken: string) {
    return this.teasers
      .getUser(teaserToken)
      .pipe(
        switchMap(({ token: jwt, user }) =>
          jwt && user?.id
            ? this.opening.keepSession(jwt, user).pipe(map(() => TeaserLoginSuccess({ user, jwt })))
            : throwError(() => new Error('The link lets nobody in')),
        ),
      );
  }

  /** Waits for the sign-in: the target's guards require it. */
  private openTarget({ token, target }: TeaserData) {
    // first completes after the first true, so later changes of the sign-in do not open the target
    // again. The page is dropped at the end because it is no action.
    return this.store.select(selectLoggedIn).pipe(
      first((loggedIn) => loggedIn),
      switchMap(() => this.teasers.tokenRedirection(token, target)),
      tap(() => this.loader.removeVoter('authentication')),
      ignoreElements(),
    );
  }
}
