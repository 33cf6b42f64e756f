import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { AlertService } from '../screens/alerts/alert.service';
import { emailQuestion } from './email-question';
import { OptInPromptsService } from './opt-in-prompts.service';
import { OptInService } from './opt-in.service';

/** By what name the tracker knows each shape of the banner. */
const SOURCES = { banner: 'OptinToolbar', toast: 'OptinToast', notif: 'OptinNotif' };

/** A bar above the page, a box in its corner, or the panel below the header's bell. */
export type OptInStyle = keyof typeof SOURCES;

/** Asks a member, while they are looking round, whether the programme may write to them. */
@Component({
  selector: 'core-opt-in-banner',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultOptInBannerComponent {
  private readonly alerts = inject(AlertService);
  private readonly optIns = inject(OptInService);
  private readonly prompts = inject(OptInPromptsService);
  private readonly question = emailQuestion();

  readonly kind = input<OptInStyle>('banner');

  readonly isEmailRequired = this.question.isEmailRequired;
  readonly form = this.question.form;
  /** Where the switch stands. It asks anew each time, whatever was said before. */
  readonly isAccepted = signal(false);

  /** Yes to everything. The banner goes at once. */
  onButtonClicked(): void {
    this.hide();
    this.sendTrack(1);
    this.optIns
      .acceptAllOptIns(this.form()?.value.email)
      .subscribe({ error: (error: unknown) => this.alerts.show(error) });
  }

  /** With `save`, the switch itself is the answer. */
  onChange(isAccepted: boolean, save = false): void {
    this.isAccepted.set(isAccepted);
    if (!save) return;
    this.sendTrack(isAccepted ? 1 : 0);
    const saved$ = isAccepted ? this.optIns.acceptAllOptIns() : this.optIns.declineAllOptIns();
    saved$.subscribe({
      error: (error: unknown) => {
        this.alerts.show(error);
        this.isAccepted.set(!isAccepted);
      },
    });
  }

  /** Nothing is refused by it: the question comes back another time. */
  onClose(): void {
    this.hide();
    if (this.kind() !== 'banner') this.sendTrack(0);
  }

  private hide(): void {
    this.prompts.displayOptInBanner$.next(false);
  }

  private sendTrack(optin: 0 | 1): void {
    this.optIns.track(SOURCES[this.kind()], optin);
  }
}
