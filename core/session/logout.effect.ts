/*
 * Ends a session at the API, on the device and, for single sign-on, at the identity provider. The
 * API is told first, because its request needs the token that the local logout removes. Both ways
 * of signing out end in a success action, and a shared effect reacts to it by choosing the page
 * and resetting the tracking. A failed logout, as in a partner preview, leaves the page and the
 * tracking alone.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, first, map, of, switchMap, tap, timeout } from 'rxjs';
import { ResetTracking } from '../events/tracking.actions';
import { NativeShellService } from '../native/native-shell.service';
import { AlertService } from '../screens/alerts/alert.service';
import type { RouteData } from '../screens/route-data.model';
import { AuthenticationService } from './authentication.service';
import {
  Logout,
  LogoutFailure,
  LogoutSuccess,
  OAuthLogout,
  OAuthLogoutSuccess,
} from './logout.actions';
import { OAuthService } from './single-sign-on/oauth.service';
import { selectUser } from './user.selectors';
import { UserService } from './user.service';

/** Timeout for the API, in milliseconds */
const TIMEOUT = 5000;

/**
 * Signs out of the programme, and of the identity provider. The local session ends even if the API
 * fails.
 */
@Injectable()
export class LogoutEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly store = inject(Store);
  private readonly authentication = inject(AuthenticationService);
  private readonly users = inject(UserService);
  private readonly oAuth = inject(OAuthService);
  private readonly nativeShell = inject(NativeShellService);
  private readonly router = inject(Router);

  readonly logout$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Logout),
      switchMap(({ payload: { invalidateToken } }) =>
        this.store.select(selectUser).pipe(
          first(({ loginChecked, requestInProgress }) => loginChecked || !!requestInProgress),
          switchMap(({ preview, jwt }) => {
            // A preview keeps its session: the API is not told, and nothing is removed.
            if (preview) return of(LogoutFailure());
            // Several requests of an ended session may be refused.
            if (!invalidateToken && !jwt) return EMPTY;
            // There is nothing to invalidate without a token, or if the API has already rejected
            // it. `of(null)` then lets the following steps run at once.
            const told$ =
              invalidateToken && jwt ? this.users.invalidateAuthenticationToken() : of(null);
            // The order of the two `catchError` calls matters. The first one covers only the API
            // call and its timeout, and lets the local logout go on. The second one reports a
            // failure of the local logout itself.
            return told$.pipe(
              timeout(TIMEOUT),
              catchError(() => of(null)),
              switchMap(() => this.authentication.logout(!invalidateToken)),
              tap(() => {
                // The member did not ask to sign out: tell them why.
                if (!invalidateToken) this.alerts.show('ZELBO.user.session_ended');
              }),
              map(() => LogoutSuccess({ hasExpired: !invalidateToken })),
              catchError(() => of(LogoutFailure())),
            );
          }),
        ),
      ),
    ),
  );

  /** If a step fails, the local session still ends. */
  readonly oAuthlogout$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthLogout),
      switchMap(() =>
        this.users.invalidateAuthenticationToken().pipe(
          timeout(TIMEOUT),
          switchMap(() => this.authentication.logout()),
          switchMap(() => this.oAuth.getLogoutUrl('').pipe(timeout(TIMEOUT))),
          tap((url) => {
            // Without an address nothing is opened, but the provider's logout request below is
            // still sent.
            if (url) this.nativeShell.openOutside(url, '_blank');
          }),
          switchMap(() => this.oAuth.logout().pipe(timeout(TIMEOUT))),
          catchError(() => this.authentication.logout()),
          catchError(() => of(null)),
          map(() => OAuthLogoutSuccess()),
        ),
      ),
    ),
  );

  readonly signedOut$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LogoutSuccess, OAuthLogoutSuccess),
      tap((action) => {
        // The type is compared first because `OAuthLogoutSuccess` has no payload.
        const hasExpired = action.type === LogoutSuccess.type && action.payload.hasExpired;
        // A member who signs out always goes to the start page. After an expired session, a page
        // that visitors may also see stays open.
        if (!hasExpired || !this.isPageForVisitors()) void this.router.navigateByUrl('/');
      }),
      map(() => ResetTracking()),
    ),
  );

  /**
   * Follows the first children down to the innermost active route, whose data decides. A route
   * without the flag counts as a page for members.
   */
  private isPageForVisitors(): boolean {
    let page = this.router.routerState.snapshot.root;
    while (page.firstChild) page = page.firstChild;
    return (page.data as RouteData).staysAfterSession === true;
  }
}
