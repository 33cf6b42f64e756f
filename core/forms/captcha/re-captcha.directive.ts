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
 * Requests one captcha token while its trigger is true. For screens without a form: forms use
 * `formSending`.
 */
@Directive({ selector: '[coreReCaptcha]' })
export class ReCaptchaDirective {
  private readonly attempts = inject(CaptchaAttempts);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly trigger = input(false, { alias: 'coreReCaptcha', transform: booleanAttribute });
  readonly resultChange = output<string>();
  /** Emits true if the attempt ends without a token. */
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
