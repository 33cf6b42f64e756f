import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, switchMap, take, tap } from 'rxjs';
import { OptInService } from '../opt-ins/opt-in.service';
import { SettingsService } from '../programme/settings.service';
import { AuthenticationService } from './authentication.service';
import { CardRenewService } from './card-renewal/card-renew.service';
import { duringSession } from './during-session';
import { Logout } from './logout.actions';
import { GetUser, GetUserFailure, GetUserSuccess } from './user.actions';
import type { ApiErrorBody, CardRenewNotice } from './user.model';

/** Keeps the record of the signed-in member, on the page and on the device. */
@Injectable()
export class GetUserEffect {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly authentication = inject(AuthenticationService);
  private readonly cardRenew = inject(CardRenewService);
  private readonly optIns = inject(OptInService);
  private readonly settings = inject(SettingsService);

  readonly getUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetUser),
      switchMap(() =>
        this.authentication.getUser().pipe(
          switchMap((user) =>
            this.authentication.saveUser(user).pipe(map(() => GetUserSuccess(user))),
          ),
          catchError((error: HttpErrorResponse) => of(GetUserFailure(error))),
          duringSession(this.store),
        ),
      ),
    ),
  );

  /** The banner asks members who have not agreed; in the style "notif" the header's bell decides. */
  readonly getUserSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GetUserSuccess),
        switchMap(({ payload: { optIn } }) =>
          this.settings.getSetting().pipe(
            take(1),
            tap(({ definition: { modules } }) => {
              if (modules?.['opt_in_banner']?.value?.['style'] !== 'notif') {
                this.optIns.displayOptInBanner$.next(!optIn);
              }
            }),
          ),
        ),
      ),
    { dispatch: false },
  );

  readonly getUserFailure$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetUserFailure),
      map(({ payload }) => {
        const body = payload.error as (ApiErrorBody & { renew?: CardRenewNotice }) | null;
        this.cardRenew.displayCardRenewModal$.next(body?.renew ?? null);
        return Logout();
      }),
    ),
  );
}
