/*
 * Loads the member record on `GetUser`, which a member's arrival also triggers, and ends the
 * session if that fails. The record is saved before `GetUserSuccess` goes out. A refusal at once,
 * or another error after the retries, becomes `GetUserFailure`, which publishes any card notice
 * and then signs out.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, retry, switchMap, throwError, timer } from 'rxjs';
import { AlertService } from '../screens/alerts/alert.service';
import { AuthenticationService } from './authentication.service';
import { CardRenewService } from './card-renewal/card-renew.service';
import { duringSession } from './during-session';
import { Logout } from './logout.actions';
import { GetUser, GetUserFailure, GetUserSuccess, MemberArrived } from './user.actions';
import type { ApiErrorBody } from '../api/api-answer';

/** Delays between retries, in milliseconds */
const RETRY_DELAYS = [1000, 3000];

/**
 * A lost connection has status 0 and a busy server 503, so neither counts as a refusal.
 */
const isRefused = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;

/** Refusals are final. Lost connections and unreadable responses are retried. */
const retryUnlessRefused = (error: unknown, attempt: number) =>
  isRefused(error) ? throwError(() => error) : timer(RETRY_DELAYS[attempt - 1]);

/** Loads and stores the member record. */
@Injectable()
export class GetUserEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly store = inject(Store);
  private readonly authentication = inject(AuthenticationService);
  private readonly cardRenew = inject(CardRenewService);

  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      map(() => GetUser()),
    ),
  );

  /**
   * The retries cover the request but not the save. Errors are caught inside the outer
   * `switchMap`, because one that escaped would end this stream. `duringSession` comes last, so a
   * change of token also stops a waiting retry, and neither success nor failure is emitted.
   */
  readonly getUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetUser),
      switchMap(() =>
        this.authentication.getUser().pipe(
          retry({ count: RETRY_DELAYS.length, delay: retryUnlessRefused }),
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
        if (!isRefused(payload)) this.alerts.show('ZELBO.user.not_loaded');
        // The error body can be null, as after a 403 without content. `announce` then publishes
        // null, which replaces an earlier notice.
        this.cardRenew.announce((payload.error as ApiErrorBody | null)?.['renew']);
        return Logout();
      }),
    ),
  );
}
