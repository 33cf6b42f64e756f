import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { AlertService } from '../screens/alerts/alert.service';
import { emailQuestion } from './email-question';
import { OptInPromptsService } from './opt-in-prompts.service';
import { OptInService } from './opt-in.service';

/** Tracking source per style */
const SOURCES = { banner: 'OptinToolbar', toast: 'OptinToast', notif: 'OptinNotif' };

/** A bar above the page, a box in its corner, or the panel below the header's bell. */
export type OptInStyle = keyof typeof SOURCES;

/** Newsletter question in a banner, a toast or the header. */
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
  /** Value of the switch. Stored opt-ins do not set it. */
  readonly isAccepted = signal(false);

  /** Accepts everything and closes the banner. */
  onButtonClicked(): void {
    this.hide();
    this.sendTrack(1);
    this.optIns
      .acceptAllOptIns(this.form()?.value.email)
      .subscribe({ error: (error: unknown) => this.alerts.show(error) });
  }

  /** With `save`, the switch saves the answer at once. */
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

  /** Closing refuses nothing: the banner comes back at the next sign-in. */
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
