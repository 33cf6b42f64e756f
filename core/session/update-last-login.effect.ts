import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, exhaustMap, filter, first, map, of, switchMap, tap } from 'rxjs';
import { StorageService } from '../device/storage.service';
import { duringSession } from './during-session';
import {
  MemberArrived,
  UpdateLastLogin,
  UpdateLastLoginFailure,
  UpdateLastLoginSuccess,
  type WayIn,
} from './user.actions';
import type { AuthenticatedUser } from './user.model';
import { selectAuthenticatedUser } from './user.selectors';
import { UserService } from './user.service';

/** Ways of signing in that the API does not record itself */
const REPORTED_WAYS: readonly WayIn[] = [
  'renewed-card',
  'autologin',
  'newsletter',
  'mailed-link',
  'single-sign-on',
];

/** Sends the date of the sign-in to the API. Concurrent actions send one request. */
@Injectable()
export class UpdateLastLoginEffect {
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly users = inject(UserService);

  readonly arrival$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => REPORTED_WAYS.includes(way)),
      map(() => UpdateLastLogin()),
    ),
  );

  readonly updateLastLogin$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(UpdateLastLogin),
      exhaustMap(() =>
        this.store.select(selectAuthenticatedUser).pipe(
          // Until the request is sent, the record contains the previous date.
          first((user) => !!user),
          tap((user) => this.storePreviousVisit(user).catch(() => undefined)),
          switchMap(() => this.users.updateLastLogin()),
          map(() => UpdateLastLoginSuccess()),
          catchError((error: HttpErrorResponse) => of(UpdateLastLoginFailure(error))),
          duringSession(this.store),
        ),
      ),
    ),
  );

  /** For the greeting on the member's home. Most sign-ins have already stored it. */
  private async storePreviousVisit({ last_login }: AuthenticatedUser): Promise<void> {
    if ((await this.storage.getItem('lastLogin')) !== null) return;
    await this.storage.setItem('lastLogin', last_login ?? '');
  }
}
