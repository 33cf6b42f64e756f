import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { distinctUntilChanged, firstValueFrom, from, map, tap } from 'rxjs';
import { answerOf, isRefusal, isVerdict } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { formSending } from '../forms/form-sending';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord } from '../screens/page-record';
import { DonationService, type CsrRewardPoints } from './donation.service';
import { RewardPointsService } from './reward-points.service';

const TOO_FEW_POINTS = 'csr.form.errors.not_enough_points';

/** Donates reward points to a charity project. */
@Component({
  selector: 'core-donation',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultDonationComponent {
  private readonly alerts = inject(AlertService);
  private readonly donations = inject(DonationService);
  private readonly failureText = inject(FailureText);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly translations = inject(TranslateService);

  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });

  protected readonly form = new FormGroup({
    amount: new FormControl<number | null>(null, Validators.required),
    anonymize: new FormControl(false, { nonNullable: true }),
  });
  protected readonly sending = formSending();

  /** Outcome of the last donation */
  protected readonly outcome = signal<'thanks' | 'too-few-points' | 'unknown' | null>(null);
  /** A donation whose answer was lost, and the member's points before it. The next press looks for it again. */
  private unclear: { id: number; amount: number; before: number } | null = null;

  /** Why the project takes no points, as a text or its key. Another try would not change it. */
  protected readonly refusal = signal<string | null>(null);

  protected readonly project = pageRecord<string, CsrRewardPoints>({
    address$: inject(ActivatedRoute).paramMap.pipe(
      map((params) => params.get('slug') ?? ''),
      distinctUntilChanged(),
      tap(() => {
        this.form.reset();
        this.outcome.set(null);
        this.unclear = null;
      }),
    ),
    load: (slug) => {
      this.refusal.set(null);
      return this.donations
        .getCsrRewardPointsBySlug(slug)
        .pipe(tap({ error: (failure: unknown) => this.explain(failure) }));
    },
    publish: (record) => this.donations.csrRewardPoints$.next(record?.csr_reward_points ?? null),
  });

  /** Points given since the project was loaded */
  private readonly given = linkedSignal<CsrRewardPoints | null, number>({
    source: this.project.record,
    computation: () => 0,
  });
  protected readonly totalContribution = computed(
    () => (this.project.record()?.total_contribution ?? 0) + this.given(),
  );
  protected readonly pocTotalContribution = computed(
    () => (this.project.record()?.poc_total_contribution ?? 0) + this.given(),
  );

  protected onFormSubmitted(): void {
    const record = this.project.record();
    const { amount, anonymize } = this.form.getRawValue();
    if (!record || amount === null) return;
    const isOnDisplay = () => this.project.record() === record;
    this.outcome.set(null);
    void this.sending.send(
      this.form,
      () => from(this.donate(record.csr_reward_points.id, amount, anonymize)),
      {
        done: (points) => {
          if (!isOnDisplay()) return;
          this.given.update((given) => given + points);
          this.form.reset();
          this.outcome.set('thanks');
        },
        failed: (failure) => {
          const isShort = answerOf(failure)?.message_code === TOO_FEW_POINTS;
          if (!isShort && !this.unclear) this.alerts.show(failure);
          else if (isOnDisplay()) this.outcome.set(isShort ? 'too-few-points' : 'unknown');
        },
        // The page or an alert says it: the form can be sent again unchanged.
        reason: () => undefined,
      },
    );
  }

  /** Returns the points that were given: those of an earlier try, if only its answer was lost. */
  private async donate(id: number, amount: number, isAnonymous: boolean): Promise<number> {
    const earlier = await this.findUnclear(id);
    this.unclear = null;
    if (earlier) return earlier;
    const before = await this.rewardPoints.balanceBefore();
    try {
      await firstValueFrom(this.donations.participate(id, amount, isAnonymous));
    } catch (failure) {
      if (isVerdict(failure)) throw failure;
      this.unclear = { id, amount, before };
      // The API may still be working on it.
      if (!(await this.findUnclear(id).catch(() => 0))) throw failure;
      this.unclear = null;
    }
    this.rewardPoints.fetchPoints();
    return amount;
  }

  /** The balance shows whether the points are gone. Fails while it cannot be read. */
  private async findUnclear(id: number): Promise<number> {
    if (this.unclear?.id !== id) return 0;
    const { amount, before } = this.unclear;
    return (await this.rewardPoints.wereTaken(amount, before)) ? amount : 0;
  }

  private explain(failure: unknown): void {
    const answer = answerOf(failure);
    if (!isRefusal(answer)) return;
    // These refusals give the whole text key, without the prefix of the others.
    const key = answer?.message_code ?? '';
    const hasText = !!key && this.translations.instant(key) !== key;
    this.refusal.set(hasText ? key : this.failureText.of(failure));
  }
}
