import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap } from 'rxjs';
import { UpdateLastLogin, UpdateLastLoginFailure, UpdateLastLoginSuccess } from './user.actions';
import { UserService } from './user.service';

/** Tells the API when the member last came in. Nobody waits for its answer. */
@Injectable()
export class UpdateLastLoginEffect {
  private readonly users = inject(UserService);

  readonly updateLastLogin$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(UpdateLastLogin),
      switchMap(() =>
        this.users.updateLastLogin().pipe(
          map(() => UpdateLastLoginSuccess()),
          catchError((error: HttpErrorResponse) => of(UpdateLastLoginFailure(error))),
        ),
      ),
    ),
  );
}
