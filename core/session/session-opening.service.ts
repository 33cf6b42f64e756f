import { inject, Injectable } from '@angular/core';
import { catchError, map, of, take, type Observable } from 'rxjs';
import { OptInService } from '../opt-ins/opt-in.service';
import { LoaderService } from '../startup/loader.service';
import { SettingsService } from '../startup/settings.service';
import { AuthenticationService } from './authentication.service';
import type { AuthenticatedUser } from './user.model';

/** The steps that the ways of signing in have in common. */
@Injectable({ providedIn: 'root' })
export class SessionOpeningService {
  private readonly authentication = inject(AuthenticationService);
  private readonly loader = inject(LoaderService);
  private readonly optIns = inject(OptInService);
  private readonly settings = inject(SettingsService);

  /** Once the programme is known: has the consent dialog come later, where the programme wants it. */
  offerOptIns(): Observable<void> {
    return this.settings.getSetting().pipe(
      take(1),
      map(({ definition: { modules } }) =>
        this.optIns.displayOptInModal$.next(!!modules?.['opt_in_modal']?.is_enabled),
      ),
    );
  }

  /** A device that refuses to keep the session has one for as long as the page lives. */
  keepSession(jwt: string, user?: AuthenticatedUser): Observable<void> {
    return this.authentication.saveJWT(jwt, user).pipe(catchError(() => of(undefined)));
  }

  /** Nobody came in: nothing of an earlier session stays either, and the page shows. */
  dropSession(): Promise<void> {
    this.loader.removeVoter('authentication');
    return this.authentication.logout().catch(() => undefined);
  }
}
