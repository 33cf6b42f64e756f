/*
 * Turns the code that the identity provider sends back into a session, or into a reason to refuse
 * it. OAuthLogin starts the exchange, admit turns the answer into follow-up actions, and the other
 * effects react to those by navigating and by dropping or announcing the session. Errors from the
 * exchange and from admit meet in startAgainOr. OAuthLoginSuccess goes out only once keepSession
 * has emitted.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, concat, EMPTY, from, map, of, switchMap, tap, type Observable } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { AlertService } from '../../screens/alerts/alert.service';
import { ModulesService } from '../../programme/modules.service';
import { AuthenticationService } from '../authentication.service';
import { CguService } from '../terms/cgu.service';
import { LandingService } from '../links/landing.service';
import {
  OAuthLogin,
  OAuthLoginFailure,
  OAuthLoginSuccess,
  OAuthloginNeedCgu,
  type RedirectError,
} from '../login.actions';
import { OAuthService, UnexpectedReturn, type SsoLoginResponse } from './oauth.service';
import { SessionOpeningService } from '../session-opening.service';
import { readBar, readLiveToken } from '../token';
import { MemberArrived } from '../user.actions';

/**
 * Spreading undefined adds nothing, so fail() gives just { bool: true }.
 */
const fail = (redirectError?: RedirectError) =>
  OAuthLoginFailure({ bool: true, ...(redirectError && { redirectError }) });

/** Signs in after the return from the identity provider. */
@Injectable()
export class OAuthLoginEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly cgu = inject(CguService);
  private readonly landing = inject(LandingService);
  private readonly modules = inject(ModulesService);
  private readonly oAuth = inject(OAuthService);
  private readonly opening = inject(SessionOpeningService);
  private readonly router = inject(Router);

  /**
   * concat sends the tracking action before the exchange starts. A newer OAuthLogin makes
   * switchMap drop the running exchange. catchError sits on the inner stream, so a failed sign-in
   * ends only its own attempt and the effect keeps listening.
   */
  readonly oAuthLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthLogin),
      switchMap(({ payload: { code, state } }) =>
        concat(
          of(SendTrack({ tagId: 'autologin', kValue: 'autologin' })),
          this.oAuth.checkAuthorizationCode(code, this.readSentState()).pipe(
            switchMap((answer) => this.admit(answer, state)),
            catchError((error: unknown) => this.startAgainOr(error)),
          ),
        ),
      ),
    ),
  );

  readonly oAuthLoginSuccess = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthLoginSuccess),
      switchMap(({ payload: { user } }) =>
        this.hasAcceptedTerms().pipe(
          switchMap((hasAccepted) => {
            void (hasAccepted
              ? this.landing.navigateFromPayloadAndRedirection({ state: null, data: {} })
              : this.landing.open('/accept-cgu'));
            return [MemberArrived({ way: 'single-sign-on', userId: user?.id ?? null })];
          }),
        ),
      ),
    ),
  );

  /**
   * With dispatch on, tap would pass the same OAuthLoginFailure back to the store and the effect
   * would trigger itself without end.
   */
  readonly oAuthloginFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthLoginFailure),
        tap(({ payload: { redirectError } }) => {
          void this.opening.dropSession();
          void this.landing.openPublicHome(redirectError);
        }),
      ),
    { dispatch: false },
  );

  readonly oAuthloginNeedCgu$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthloginNeedCgu),
        tap(() => {
          void this.opening.dropSession();
          void this.landing.open('/register/accept-cgu');
        }),
      ),
    { dispatch: false },
  );

  /**
   * After "Back" to the identity provider's form, a second sign-in there has an old `state`. A member who still has a
   * session starts single sign-on again.
   */
  private startAgainOr(error: unknown): Observable<Action> {
    // Only a state mismatch looks for an existing session. A rejected getJWT becomes null, so that
    // it does not hide the error to report.
    const session$ =
      error instanceof UnexpectedReturn
        ? from(this.authentication.getJWT().catch(() => null))
        : of(null);
    return session$.pipe(
      switchMap((jwt) => {
        // No action follows: OAuthLoginFailure would make oAuthloginFailure$ drop the session that
        // is still live.
        if (readLiveToken(jwt)) {
          void this.landing.open('/sso-direct');
          return EMPTY;
        }
        this.alerts.show(describeFailure(error));
        return of(fail());
      }),
    );
  }

  /** `state`, not `session_state`: only `state` proves that this device has started the sign-in. */
  private readSentState(): string {
    return this.router.routerState.snapshot.root.queryParamMap.get('state') ?? '';
  }

  /**
   * The order matters. Refusals come first because such an answer may have no token, and would
   * otherwise be reported as bad configuration. Terms come before the bar, so a member who must
   * accept them goes to registration without the bar being read.
   */
  private admit(answer: SsoLoginResponse, state: string): Observable<SignInAnswer> {
    const { token: jwt, user } = answer;
    if (answer.userIsNotAuthorized) return of(fail('not-authorized'));
    if (answer.registrationIsClosed) {
      this.alerts.show('ZELBO.home.sso.error.registration_closed');
      return of(SendTrack({ tagId: 'autologin_failure', kValue: 'registrationClosed' }), fail());
    }
    // This throw lands in the catchError of oAuthLogin$. It is no HTTP error, so the member sees
    // the bad_configuration alert.
    if (!readLiveToken(jwt)) throw new Error('The token cannot be used');
    if (answer.askCguUser || answer.askCguPoc) {
      if (!answer.otherIdToUse || !answer.pocInternalIdToUse) {
        throw new Error('It is not known whom to register');
      }
      // The action waits until the data is written. removeStorageItems is not reached here, since
      // it would delete that same data.
      return this.oAuth.saveTerms(answer).pipe(map(() => OAuthloginNeedCgu(true)));
    }
    const bar = readBar({ other_state: answer.otherState, external_state: answer.externalState });
    if (bar) return of(fail(bar));
    if (!jwt) throw new Error('Nobody is signed in');
    // Once the stored state is gone, opening the same return URL again ends in UnexpectedReturn.
    this.oAuth.removeStorageItems();
    return this.opening
      .keepSession(jwt, user)
      .pipe(map(() => OAuthLoginSuccess({ jwt, user, state })));
  }

  /** If the check fails, the member can go on. */
  private hasAcceptedTerms(): Observable<boolean> {
    // Without the cgu module there is nothing to accept. Only an explicit false sends the member
    // to the terms: an undefined isUpToDate counts as accepted.
    return this.modules.checkModulesEnabled(['cgu']).pipe(
      switchMap((hasTerms) => (hasTerms ? this.cgu.checkCgu() : of({ isUpToDate: true }))),
      map(({ isUpToDate }) => isUpToDate !== false),
      catchError(() => of(true)),
    );
  }
}

type SignInAnswer = ReturnType<
  typeof OAuthLoginSuccess | typeof OAuthLoginFailure | typeof OAuthloginNeedCgu | typeof SendTrack
>;

function describeFailure(error: unknown): string {
  if (!(error instanceof HttpErrorResponse)) return 'ZELBO.home.sso.error.bad_configuration';
  // The body is null when the server sent none, and destructuring null would throw.
  const { message_code } = (error.error ?? {}) as { message_code?: string };
  return message_code === 'user.circuit.breaker.sso.exception'
    ? 'ZELBO.home.sso.error.open_circuit_breaker'
    : 'ZELBO.home.sso.error.connection_failed';
}
