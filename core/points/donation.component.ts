/*
 * Loads the project named in the address and lets the member give points to it. The record comes
 * from the API, and `given` adds this page's own donations to its two totals until a new record
 * arrives. A submit goes through the form's sender to DonationService, which keeps pending and
 * lost donations beyond the life of the page. The answer changes the page only if it still shows
 * the project the points were for.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { distinctUntilChanged, from, map, tap } from 'rxjs';
import { answerOf, isRefusal } from '../api/api-answer';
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
  private readonly destroyRef = inject(DestroyRef);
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

  /** Why the project takes no points, as a text or its key. Another try would not change it. */
  protected readonly refusal = signal<string | null>(null);

  protected readonly project = pageRecord<string, CsrRewardPoints>({
    address$: inject(ActivatedRoute).paramMap.pipe(
      map((params) => params.get('slug') ?? ''),
      distinctUntilChanged(),
      tap(() => {
        // The router may keep the component for another slug, so the amount and the outcome of the
        // former project are cleared.
        this.form.reset();
        this.outcome.set(null);
      }),
    ),
    load: (slug) => {
      // A reason from an earlier load must not stay beside the project that loads now.
      this.refusal.set(null);
      // `tap` only looks at the failure, which still reaches the page record.
      return this.donations
        .getCsrRewardPointsBySlug(slug)
        .pipe(tap({ error: (failure: unknown) => this.explain(failure) }));
    },
    publish: (record) => this.donations.csrRewardPoints$.next(record?.csr_reward_points ?? null),
  });

  /** Points given since the project was loaded */
  private readonly given = linkedSignal<CsrRewardPoints | null, number>({
    source: this.project.record,
    // A new record has totals that may include these points, so the count starts at 0 again. Until
    // then, a total of 10 with 5 given shows 15.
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
    const { id } = record.csr_reward_points;
    // Asked when the answer comes: `id` is the project at the submit, while the page may have gone
    // or show another one by then.
    const isOnDisplay = () =>
      !this.destroyRef.destroyed && this.project.record()?.csr_reward_points.id === id;
    // Read before `give`, which enters the new donation as pending and would make this true each
    // time.
    const hadOther = this.donations.isOpen(id);
    this.outcome.set(null);
    void this.sending.send(
      this.form,
      () =>
        from(this.donations.give(id, amount, anonymize)).pipe(
          tap(() => {
            // The member has left: without a word, the points might be given again.
            if (!isOnDisplay()) this.alerts.success('ZELBO.donation.thanks');
          }),
        ),
      {
        done: (points) => {
          if (!isOnDisplay()) return;
          this.given.update((given) => given + points);
          this.form.reset();
          this.outcome.set('thanks');
          // The totals may already have counted a donation of an earlier visit.
          if (hadOther) this.project.reload();
        },
        failed: (failure) => {
          const isShort = answerOf(failure)?.message_code === TOO_FEW_POINTS;
          // A donation with a lost answer stays open in the service and shows as 'unknown'. Other
          // failures go to an alert, even if the member has left.
          if (!isShort && !this.donations.isOpen(id)) this.alerts.show(failure);
          else if (isOnDisplay()) this.outcome.set(isShort ? 'too-few-points' : 'unknown');
        },
        // The page or an alert says it: the form can be sent again unchanged.
        reason: () => undefined,
      },
    );
  }

  private explain(failure: unknown): void {
    const answer = answerOf(failure);
    if (!isRefusal(answer)) return;
    // These refusals give the whole text key, without the prefix of the others.
    const key = answer?.message_code ?? '';
    // `instant` gives back the key itself if it has no translation; FailureText then words the
    // reason.
    const hasText = !!key && this.translations.instant(key) !== key;
    this.refusal.set(hasText ? key : this.failureText.of(failure));
  }
}
