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
  /** Who takes back a used token gets it again. */
  override next(): void {
    // It stays.
  }
}

/** Binds where the real trigger does. It starts nothing, and never says a word. */
@Directive({ selector: '[coreReCaptcha]' })
export class MockReCaptchaDirective {
  readonly trigger = input(false, { alias: 'coreReCaptcha', transform: booleanAttribute });
  readonly resultChange = output<string>();
  readonly expirationChange = output<boolean>();
}

/** Gives every form the same token, at once. */
@Injectable({ providedIn: 'root' })
export class ReCaptchaServiceMock {
  readonly reCaptchaToken$ = new SameToken(TOKEN);

  attempt(): Observable<string> {
    return of(TOKEN);
  }

  resetRecaptcha(): void {
    // There is no widget.
  }
}

/** For a site that has to run without the captcha: its forms find these in the place of the real ones. */
export const RE_CAPTCHA_SUBSTITUTES: Provider[] = [
  { provide: ReCaptchaService, useExisting: ReCaptchaServiceMock },
  { provide: CaptchaAttempts, useExisting: ReCaptchaServiceMock },
];
