import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import {
  asAccepted,
  asContent,
  asId,
  asList,
  asNumber,
  asOptional,
  asRecord,
} from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { form } from '../api/form-fields';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';

/** A charity project that takes reward points. */
export interface CharityProject {
  id: number;
  title: string;
  slug: string;
  /** Goal, in points */
  maxThreshold?: number | null;
  /** Limit for all members of one broker, in points */
  pocMaxDonation: number;
  /** "2023-08-01T00:00:00" */
  started_at: string;
  endedAt: string;
  remainingDays?: number | null;
  /** Amounts to choose from, in points */
  amounts: readonly { id: number; value: number }[];
}

export interface CsrRewardPoints {
  csr_reward_points: CharityProject;
  /** Points given by all members, and by those of the same broker */
  total_contribution: number;
  poc_total_contribution: number;
  nb_participants?: number | null;
}

type Amount = CharityProject['amounts'][number];

const asProject = asRecord<CharityProject>(
  {
    id: asId,
    maxThreshold: asNumber,
    remainingDays: asNumber,
    amounts: asList(asRecord<Amount>({ value: asNumber }, 'value')),
  },
  'id',
);
const asDonations = asRecord<CsrRewardPoints>(
  {
    csr_reward_points: asProject,
    total_contribution: asNumber,
    poc_total_contribution: asNumber,
    nb_participants: asNumber,
  },
  'csr_reward_points',
);

@Injectable({ providedIn: 'root' })
export class DonationService {
  private readonly api = inject(ProgrammeApi);

  /** The project on the page, for the breadcrumb */
  readonly csrRewardPoints$ = new BehaviorSubject<CharityProject | null>(null);

  /** Null if there is no such project. */
  getCsrRewardPointsBySlug(slug: string): Observable<CsrRewardPoints | null> {
    const path = `/:apiKey/csr-reward-points/${pathSegment(slug)}`;
    return this.api.get(path, asContent(asOptional(asDonations)));
  }

  participate(id: number, amount: number, isAnonymous: boolean): Observable<ApiAnswer> {
    return this.api.post(
      `/:apiKey/csr-reward-points/${pathSegment(id)}/save`,
      form({ amount: String(amount), anonymize_participation: isAnonymous ? '1' : '0' }),
      asAccepted,
      { context: sendOnce() },
    );
  }
}
