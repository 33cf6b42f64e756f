import { inject, Injectable } from '@angular/core';
import { catchError, defer, of, switchMap, type Observable } from 'rxjs';
import { StorageService } from '../device/storage.service';
import { AuthenticationService } from './authentication.service';
import type { AuthenticatedUser } from './user.model';

/** The steps that the ways of signing in have in common. */
@Injectable({ providedIn: 'root' })
export class SessionOpeningService {
  private readonly authentication = inject(AuthenticationService);
  private readonly storage = inject(StorageService);

  /**
   * Takes the place of any other session on this device, of which nothing stays. A device that refuses
   * to keep the new one has it for as long as the page lives.
   */
  keepSession(jwt: string, user?: AuthenticatedUser): Observable<void> {
    this.keepLastLogin(user).catch(() => undefined);
    return defer(() => this.authentication.endEverySession().catch(() => undefined)).pipe(
      switchMap(() => this.authentication.saveJWT(jwt, user)),
      catchError(() => of(undefined)),
    );
  }

  dropSession(): Promise<void> {
    return this.authentication.logout().catch(() => undefined);
  }

  /**
   * When the member came before this time: so the home knows whom to welcome. Empty at the very first
   * sign-in; gone where the answer does not tell, and the record that follows has to.
   */
  private async keepLastLogin(user?: AuthenticatedUser): Promise<void> {
    const lastLogin = user?.last_login;
    if (lastLogin === undefined) await this.storage.removeItem('lastLogin');
    else await this.storage.setItem('lastLogin', lastLogin ?? '');
  }
}
