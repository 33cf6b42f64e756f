import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { first, type Subscription } from 'rxjs';
import { ReCaptchaService } from './re-captcha.service';

/**
 * A screen whose forms send nothing without a captcha token. One captcha serves all of them:
 *
 *     @if (triggerReCaptcha()) {
 *       <div [coreReCaptcha]="true" (expirationChange)="handleCloseReCaptcha($event)"></div>
 *     }
 */
@Directive()
export abstract class ReCaptchaForms {
  private readonly reCaptcha = inject(ReCaptchaService);
  private reCaptchaTokenSubscription?: Subscription;

  /** True while the captcha is at work. */
  readonly triggerReCaptcha = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.reCaptchaTokenSubscription?.unsubscribe());
  }

  /** An attempt that ended without a token leaves the forms as they are, ready for the next. */
  handleCloseReCaptcha(expiration: boolean): void {
    if (!expiration) return;
    // The next token may be that of another screen.
    this.reCaptchaTokenSubscription?.unsubscribe();
    this.triggerReCaptcha.set(false);
  }

  /** Sends once a token is there. The form that asked last gets it. */
  protected sendWithToken(send: (token: string) => void): void {
    this.reCaptchaTokenSubscription?.unsubscribe();
    this.reCaptchaTokenSubscription = this.reCaptcha.reCaptchaToken$
      .pipe(first((token) => token !== null))
      .subscribe((token) => {
        this.triggerReCaptcha.set(false);
        send(token);
      });
    this.triggerReCaptcha.set(true);
  }
}
