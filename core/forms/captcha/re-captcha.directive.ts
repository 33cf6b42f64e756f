import {
  booleanAttribute,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { CaptchaAttempts } from './captcha-attempts.service';

/**
 * Gets one captcha token, for as long as the element is there and its trigger is up: for screens that want
 * one without a form. Forms ask by themselves (`formSending`).
 */
@Directive({ selector: '[coreReCaptcha]' })
export class ReCaptchaDirective {
  private readonly attempts = inject(CaptchaAttempts);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly trigger = input(false, { alias: 'coreReCaptcha', transform: booleanAttribute });
  readonly resultChange = output<string>();
  /** The attempt has ended without a token. */
  readonly expirationChange = output<boolean>();

  constructor() {
    effect((onCleanup) => {
      if (!this.trigger()) return;
      const attempt = untracked(() =>
        this.attempts.attempt(this.element).subscribe((token) => {
          if (token) this.resultChange.emit(token);
          else this.expirationChange.emit(true);
        }),
      );
      onCleanup(() => attempt.unsubscribe());
    });
  }
}
