/*
 * Derives two streams from the session state in the store and keeps no state of its own. Login is
 * null until it has been checked, so subscribers can tell "not known yet" from "logged out". A
 * missing user is emitted as null.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { map, type Observable } from 'rxjs';
import { selectAuthenticatedUser, selectUser } from '../session/user.selectors';
import type { AuthenticatedUser } from '../session/user.model';
import type { AppState } from '../startup/app-state';

/** Stands in for the session service of the same name until that one is there. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly store = inject<Store<AppState>>(Store);

  readonly authenticated$: Observable<boolean | null> = this.store
    .select(selectUser)
    .pipe(map(({ loginChecked, loggedIn }) => (loginChecked ? loggedIn : null)));
  readonly user$: Observable<AuthenticatedUser | null> = this.store
    .select(selectAuthenticatedUser)
    .pipe(map((user) => user || null));
}
