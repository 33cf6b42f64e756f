import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, EmptyError, firstValueFrom, skip, type Observable } from 'rxjs';
import {
  asAccepted,
  asContent,
  asId,
  asList,
  asNumber,
  asOptional,
  asRecord,
} from '../api/answer-readers';
import { isVerdict, type ApiAnswer } from '../api/api-answer';
import { form } from '../api/form-fields';
import { wasCarriedOut } from '../api/lost-answer';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import { duringSession } from '../session/during-session';
import { selectJwt } from '../session/user.selectors';
import { RewardPointsService } from './reward-points.service';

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

/** A donation whose answer was lost */
interface LostDonation {
  amount: number;
  /** The member's points before it */
  before: number;
  lostAt: number;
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
  private readonly points = inject(RewardPointsService);
  private readonly store = inject(Store);

  /** By project. They outlive the page, which the member may leave and open again. */
  private readonly pending = new Map<number, Promise<number>>();
  private readonly lost = new Map<number, LostDonation>();

  /** The project on the page, for the breadcrumb */
  readonly csrRewardPoints$ = new BehaviorSubject<CharityProject | null>(null);

  constructor() {
    this.store
      .select(selectJwt)
      .pipe(skip(1))
      .subscribe(() => {
        this.pending.clear();
        this.lost.clear();
      });
  }

  /** Whether an earlier donation to this project is under way, or may have gone through */
  isOpen(id: number): boolean {
    return this.pending.has(id) || this.lost.has(id);
  }

  /**
   * Returns the points that were given. If an earlier donation to this project turns out to have gone through, these
   * are its points, and nothing more is given.
   */
  give(id: number, amount: number, isAnonymous: boolean): Promise<number> {
    const donation =
      this.pending.get(id) ??
      this.giveOnce(id, amount, isAnonymous).finally(() => this.pending.delete(id));
    this.pending.set(id, donation);
    return donation;
  }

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

  private async giveOnce(id: number, amount: number, isAnonymous: boolean): Promise<number> {
    const earlier = this.lost.get(id);
    if (earlier) {
      const wasGiven = await wasCarriedOut(earlier.lostAt, () => this.wereTaken(earlier));
      this.lost.delete(id);
      if (wasGiven) return earlier.amount;
    }
    const before = await this.points.balanceBefore();
    try {
      await firstValueFrom(
        this.participate(id, amount, isAnonymous).pipe(duringSession(this.store)),
      );
    } catch (failure) {
      // The request ends without a value after a sign-out.
      if (isVerdict(failure) || failure instanceof EmptyError) throw failure;
      const donation = { amount, before, lostAt: Date.now() };
      this.lost.set(id, donation);
      if (!(await this.wereTaken(donation).catch(() => false))) throw failure;
      this.lost.delete(id);
    }
    this.points.fetchPoints();
    return amount;
  }

  private wereTaken({ amount, before }: LostDonation): Promise<boolean> {
    return this.points.wereTaken(amount, before);
  }
}
