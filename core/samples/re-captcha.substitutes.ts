import {
  booleanAttribute,
  Directive,
  Injectable,
  input,
  output,
  type Provider,
} from '@angular/core';
import { BehaviorSubject, of, type Observable } from 'rxjs';
import { CaptchaAttempts } from '../forms/captcha/captcha-attempts.service';
import { ReCaptchaService } from '../forms/captcha/re-captcha.service';

const TOKEN = 'sampleCaptchaToken';

class SameToken extends BehaviorSubject<string> {
  override next(): void {
    // Clearing the token has no effect.
  }
}

/** Has the inputs and outputs of the real directive, and does nothing. */
@Directive({ selector: '[coreReCaptcha]' })
export class MockReCaptchaDirective {
  readonly trigger = input(false, { alias: 'coreReCaptcha', transform: booleanAttribute });
  readonly resultChange = output<string>();
  readonly expirationChange = output<boolean>();
}

/** Always gives the same token. */
@Injectable({ providedIn: 'root' })
export class ReCaptchaServiceMock {
  readonly reCaptchaToken$ = new SameToken(TOKEN);

  attempt(): Observable<string> {
    return of(TOKEN);
  }

  resetRecaptcha(): void {
    // No widget
  }
}

/** Providers for a site without captcha. */
export const RE_CAPTCHA_SUBSTITUTES: Provider[] = [
  { provide: ReCaptchaService, useExisting: ReCaptchaServiceMock },
  { provide: CaptchaAttempts, useExisting: ReCaptchaServiceMock },
];
