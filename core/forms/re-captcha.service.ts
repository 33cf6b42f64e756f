import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** What the captcha's script puts on the page. */
interface CaptchaWindow {
  grecaptcha?: { reset?: () => void } | null;
  recaptcha?: unknown;
  reCaptchaLoad?: () => void;
}

/** Holds the latest token of the invisible captcha. */
@Injectable({ providedIn: 'root' })
export class ReCaptchaService {
  private readonly page = inject(DOCUMENT).defaultView as CaptchaWindow | null;

  /** Null while there is no token that a form could send. */
  readonly reCaptchaToken$ = new BehaviorSubject<string | null>(null);

  /** Harmless at any moment: without a widget there is nothing to reset. */
  resetRecaptcha(): void {
    try {
      this.page?.grecaptcha?.reset?.();
    } catch {
      // The script is there without a widget: the next form loads it afresh.
      this.removeReCaptcha();
    }
  }

  removeReCaptcha(): void {
    if (!this.page) return;
    delete this.page.reCaptchaLoad;
    if (this.page.grecaptcha) this.page.grecaptcha = null;
    delete this.page.recaptcha;
  }
}
