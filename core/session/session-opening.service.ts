import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, of, switchMap, take, type Observable } from 'rxjs';
import { TrackingService } from '../consent/tracking.service';
import { OptInService } from '../opt-ins/opt-in.service';
import { SettingsService } from '../programme/settings.service';
import { SourceCampaignService } from '../consent/source-campaign.service';
import { AuthenticationService } from './authentication.service';
import type { AuthenticatedUser } from './user.model';

/** The steps that the ways of signing in have in common. */
@Injectable({ providedIn: 'root' })
export class SessionOpeningService {
  private readonly authentication = inject(AuthenticationService);
  private readonly optIns = inject(OptInService);
  private readonly settings = inject(SettingsService);
  private readonly sourceCampaigns = inject(SourceCampaignService);
  private readonly tracking = inject(TrackingService);

  /** Once the programme is known: has the consent dialog come later, where the programme wants it. */
  offerOptIns(): Observable<void> {
    return this.settings.getSetting().pipe(
      take(1),
      map(({ definition: { modules } }) =>
        this.optIns.displayOptInModal$.next(!!modules?.['opt_in_modal']?.is_enabled),
      ),
    );
  }

  /**
   * Takes the place of any other session on this device, of which nothing stays. A device that refuses
   * to keep the new one has it for as long as the page lives.
   */
  keepSession(jwt: string, user?: AuthenticatedUser): Observable<void> {
    return defer(() => this.authentication.endEverySession().catch(() => undefined)).pipe(
      switchMap(() => this.authentication.saveJWT(jwt, user)),
      catchError(() => of(undefined)),
      map(() => {
        // The campaign brought this member: it did not go with the last one.
        const campaign = this.tracking.sourceCampaign$.value;
        if (campaign) void this.sourceCampaigns.initSourceCampaign(campaign);
      }),
    );
  }

  dropSession(): Promise<void> {
    return this.authentication.logout().catch(() => undefined);
  }
}
