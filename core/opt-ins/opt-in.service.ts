import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { GetUserSuccess } from '../session/user.actions';
import type { AuthenticatedUser } from '../session/user.model';
import { AlertService } from '../screens/alerts/alert.service';
import type { ApiAnswer } from '../api/api-answer';

/** A consent that the programme itself asks for. */
export interface OptIn {
  id: number;
  accepted: boolean;
  userWording: string;
}

/** A consent that the member's point of contact (the broker) asks for. */
export interface PointOfContactOptIn {
  code: string;
  label: string;
  /** Null until the member has decided. */
  was_accepted?: boolean | null;
}

/** The member's answer in the consent dialog; the address only when the member had none. */
export interface OptInModalResult {
  accepted: boolean;
  email?: string | null;
}

/** What the page offers a member who has not answered about the newsletter yet. */
@Injectable({ providedIn: 'root' })
export class OptInService {
  private readonly alerts = inject(AlertService);
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);

  /** The consent banner is to be shown. */
  readonly displayOptInBanner$ = new BehaviorSubject(false);

  /** The programme wants the consent dialog after this sign-in. */
  readonly displayOptInModal$ = new BehaviorSubject(false);

  listOptIns(): Observable<OptIn[]> {
    return this.http
      .get<ApiAnswer<OptIn[]> | null>('/:apiKey/optins')
      .pipe(map((answer) => answer?.content ?? []));
  }

  listPointOfContactOptIns(
    pocInternalId: string | number,
  ): Observable<ApiAnswer<PointOfContactOptIn[]>> {
    return this.http.get<ApiAnswer<PointOfContactOptIn[]>>('/:apiKey/optins/poc', {
      params: { 'poc-internal-id': pocInternalId },
    });
  }

  acceptAllOptIns(email?: string | null): Observable<ApiAnswer<AuthenticatedUser>> {
    return this.http.post<ApiAnswer<AuthenticatedUser>>(
      '/:apiKey/optins/accept-all',
      email ? { email } : {},
    );
  }

  declineAllOptIns(): Observable<ApiAnswer<AuthenticatedUser>> {
    return this.http.post<ApiAnswer<AuthenticatedUser>>('/:apiKey/optins/decline-all', null);
  }

  afterOptInModalClosed({ accepted, email }: OptInModalResult): void {
    const source = 'OptinListFirstLogin';
    const value = { source, optinId: -1, optin: accepted ? 1 : null };
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_optin, kValue: source, value }));
    if (!accepted) return;
    this.acceptAllOptIns(email).subscribe({
      next: ({ content }) => {
        if (content) this.store.dispatch(GetUserSuccess(content));
      },
      error: (error: unknown) => this.alerts.show(error),
    });
  }
}
