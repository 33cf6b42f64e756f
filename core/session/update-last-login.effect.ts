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

/** The ways in that the API does not count by itself. */
const TOLD: readonly WayIn[] = [
  'renewed-card',
  'autologin',
  'newsletter',
  'mailed-link',
  'single-sign-on',
];

/**
 * Tells the API when the member last came in. Nobody waits for its answer. Both the first sign-in of a
 * page load and most ways of signing in ask for it: at the same time, that is one visit.
 */
@Injectable()
export class UpdateLastLoginEffect {
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly users = inject(UserService);

  readonly arrival$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => TOLD.includes(way)),
      map(() => UpdateLastLogin()),
    ),
  );

  readonly updateLastLogin$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(UpdateLastLogin),
      exhaustMap(() =>
        this.store.select(selectAuthenticatedUser).pipe(
          // Until the API is told, the record still tells of the visit before.
          first((user) => !!user),
          tap((user) => this.keepVisitBefore(user).catch(() => undefined)),
          switchMap(() => this.users.updateLastLogin()),
          map(() => UpdateLastLoginSuccess()),
          catchError((error: HttpErrorResponse) => of(UpdateLastLoginFailure(error))),
          duringSession(this.store),
        ),
      ),
    ),
  );

  /** The member home greets by it. Most answers to a sign-in have said so already. */
  private async keepVisitBefore({ last_login }: AuthenticatedUser): Promise<void> {
    if ((await this.storage.getItem('lastLogin')) !== null) return;
    await this.storage.setItem('lastLogin', last_login ?? '');
  }
}
