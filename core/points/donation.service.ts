import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import { isAccepted, refuseUnless, type ApiAnswer } from '../api/api-answer';
import { form } from '../api/form-fields';
import { pathSegment } from '../api/path-segment';

/** A charity project that takes reward points. */
export interface CharityProject {
  id: number;
  title: string;
  slug: string;
  /** How many points it hopes for */
  maxThreshold: number;
  /** How many points the members of one broker can give together */
  pocMaxDonation: number;
  /** As text, such as "2023-08-01T00:00:00" */
  started_at: string;
  endedAt: string;
  remainingDays: number;
  /** How many points one can give */
  amounts: readonly { id: number; value: number }[];
}

export interface CsrRewardPoints {
  csr_reward_points: CharityProject;
  /** Points given so far: by everybody, and by the members of the same broker */
  total_contribution: number;
  poc_total_contribution: number;
  nb_participants: number;
}

/** Reward points for charity projects. */
@Injectable({ providedIn: 'root' })
export class DonationService {
  private readonly http = inject(HttpClient);

  /** The project on display, for the trail above the page. */
  readonly csrRewardPoints$ = new BehaviorSubject<CharityProject | null>(null);

  /** Null for an answer that holds no project. */
  getCsrRewardPointsBySlug(slug: string): Observable<CsrRewardPoints | null> {
    return this.http
      .get<ApiAnswer<CsrRewardPoints> | null>(`/:apiKey/csr-reward-points/${pathSegment(slug)}`)
      .pipe(
        refuseUnless(isAccepted),
        map((answer) => (answer?.code === 1 && answer.content) || null),
      );
  }

  participate(id: number, amount: number, isAnonymous: boolean): Observable<ApiAnswer | null> {
    return this.http.post<ApiAnswer | null>(
      `/:apiKey/csr-reward-points/${pathSegment(id)}/save`,
      form({ amount: String(amount), anonymize_participation: isAnonymous ? '1' : '0' }),
    );
  }
}
