import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, retry, switchMap, throwError, timer } from 'rxjs';
import { AuthenticationService } from './authentication.service';
import { CardRenewService } from './card-renewal/card-renew.service';
import { duringSession } from './during-session';
import { Logout } from './logout.actions';
import { GetUser, GetUserFailure, GetUserSuccess, MemberArrived } from './user.actions';
import type { ApiErrorBody } from '../api/api-answer';
import type { CardRenewNotice } from './user.model';

/** Before each further try, in milliseconds. */
const PAUSES = [1000, 3000];

/** The API's own "no" is final. A lost connection, or an answer that nobody can read, is no answer. */
const waitUnlessRefused = (error: unknown, attempt: number) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500
    ? throwError(() => error)
    : timer(PAUSES[attempt - 1]);

/** Keeps the record of the signed-in member, on the page and on the device. */
@Injectable()
export class GetUserEffect {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly authentication = inject(AuthenticationService);
  private readonly cardRenew = inject(CardRenewService);

  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      map(() => GetUser()),
    ),
  );

  readonly getUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetUser),
      switchMap(() =>
        this.authentication.getUser().pipe(
          retry({ count: PAUSES.length, delay: waitUnlessRefused }),
          switchMap((user) =>
            this.authentication.saveUser(user).pipe(map(() => GetUserSuccess(user))),
          ),
          catchError((error: HttpErrorResponse) => of(GetUserFailure(error))),
          duringSession(this.store),
        ),
      ),
    ),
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
