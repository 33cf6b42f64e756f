import { inject, Injectable } from '@angular/core';
import { catchError, defer, of, switchMap, type Observable } from 'rxjs';
import { AuthenticationService } from './authentication.service';
import type { AuthenticatedUser } from './user.model';

/** The steps that the ways of signing in have in common. */
@Injectable({ providedIn: 'root' })
export class SessionOpeningService {
  private readonly authentication = inject(AuthenticationService);

  /**
   * Takes the place of any other session on this device, of which nothing stays. A device that refuses
   * to keep the new one has it for as long as the page lives.
   */
  keepSession(jwt: string, user?: AuthenticatedUser): Observable<void> {
    return defer(() => this.authentication.endEverySession().catch(() => undefined)).pipe(
      switchMap(() => this.authentication.saveJWT(jwt, user)),
      catchError(() => of(undefined)),
    );
  }

  dropSession(): Promise<void> {
    return this.authentication.logout().catch(() => undefined);
  }
}
