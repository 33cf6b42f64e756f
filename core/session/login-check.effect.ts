/*
 * Decides whether the stored session can be used and reports this as a success or failure action.
 * Both results carry a preview flag taken from the address. Each result has its own effect, and
 * both of them withdraw the `authentication` vote from the loader. A success then announces the
 * member, while a failure dispatches nothing more.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, switchMap, take, tap } from 'rxjs';
import { matchesUrlRules } from '../addresses/url-rule';
import { StorageService } from '../device/storage.service';
import { AlertService } from '../screens/alerts/alert.service';
import { LoaderService } from '../screens/loader.service';
import { AuthenticationService } from './authentication.service';
import { LoginCheck, LoginCheckFailure, LoginCheckSuccess } from './login.actions';
import { readLiveToken } from './token';
import { MemberArrived } from './user.actions';

/** Matches the path only, not the query: a preview has no sign-out. */
const PREVIEWS = [{ url: '/partner-preview/[^/]+' }];

/** Restores the stored session. */
@Injectable()
export class LoginCheckEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly loader = inject(LoaderService);
  private readonly location = inject(Location);
  private readonly storage = inject(StorageService);

  readonly loginCheck$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginCheck),
      switchMap(() => {
        // Read before the authentication answers, so a navigation in the meantime does not change
        // the flag. `/fr/partner-preview/k3y` gives true,
        // `/fr/home-connected?x=/partner-preview/k3y` gives false.
        const preview = matchesUrlRules(this.location.path(), PREVIEWS);
        return this.authentication.getAuthentication().pipe(
          take(1),
          map((user) => {
            // The live token alone decides: with a null user the check still succeeds, and with a
            // user but an expired token it fails.
            const token = this.authentication.getJwtToken();
            // After a reload during the sign-in, only the token may be stored.
            return token && readLiveToken(token)
              ? LoginCheckSuccess({ user, token }, preview)
              : LoginCheckFailure(preview);
          }),
        );
      }),
    ),
  );

  readonly loginCheckSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginCheckSuccess),
      tap(() => this.loader.removeVoter('authentication')),
      map(() => MemberArrived({ way: 'stored-session' })),
    ),
  );

  readonly loginCheckFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginCheckFailure),
        tap(() => {
          // A failed check must withdraw the vote as well, or it would stay with the loader for
          // visitors who have no session.
          this.loader.removeVoter('authentication');
          // Having no session is normal for a visitor, so the failure stays quiet unless the
          // storage reports itself as silent.
          if (this.storage.isSilent) this.alerts.show('ZELBO.user.session_out_of_reach');
        }),
      ),
    { dispatch: false },
  );
}
