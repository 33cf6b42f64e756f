import { inject, Injectable } from '@angular/core';
import { catchError, defer, of, switchMap, type Observable } from 'rxjs';
import { StorageService } from '../device/storage.service';
import { AuthenticationService } from './authentication.service';
import { asMember } from './member-reader';
import type { AuthenticatedUser } from './user.model';

/** Steps that all ways of signing in share */
@Injectable({ providedIn: 'root' })
export class SessionOpeningService {
  private readonly authentication = inject(AuthenticationService);
  private readonly storage = inject(StorageService);

  /** Replaces the stored session. If storage fails, the session lasts until the next page load. */
  keepSession(jwt: string, user?: Partial<AuthenticatedUser>): Observable<void> {
    this.keepLastLogin(user).catch(() => undefined);
    return defer(() => this.authentication.endEverySession().catch(() => undefined)).pipe(
      switchMap(() => this.authentication.saveJWT(jwt, asMember(user))),
      catchError(() => of(undefined)),
    );
  }

  dropSession(): Promise<void> {
    return this.authentication.logout().catch(() => undefined);
  }

  /**
   * Date of the previous sign-in, for the greeting on the member's home. Empty after the first sign-in;
   * removed if the answer lacks it.
   */
  private async keepLastLogin(user?: Partial<AuthenticatedUser>): Promise<void> {
    const lastLogin = user?.last_login;
    if (lastLogin === undefined) await this.storage.removeItem('lastLogin');
    else await this.storage.setItem('lastLogin', lastLogin ?? '');
  }
}
