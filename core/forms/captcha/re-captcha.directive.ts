import { DOCUMENT } from '@angular/common';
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
import { AlertService } from '../../screens/alerts/alert.service';
import { ENVIRONMENT } from '../../programme/environment';
import { ReCaptchaService } from './re-captcha.service';

/** The frame of a challenge, in the address that the captcha gives it. */
const CHALLENGE = 'iframe[src*="recaptcha/api2/bframe"]';
/** After this long without a widget, the member gets the form back. */
const PATIENCE = 20_000;

/**
 * Gets one captcha token, for as long as the element is there and its trigger is up:
 *
 *     @if (triggerReCaptcha()) {
 *       <div [coreReCaptcha]="true" (expirationChange)="handleCloseReCaptcha($event)"></div>
 *     }
 *
 * The token comes through `ReCaptchaService.reCaptchaToken$`. An attempt that ends without one,
 * whatever the reason, says so through `expirationChange`; where the captcha itself is at fault, the
 * visitor is told.
 */
@Directive({ selector: '[coreReCaptcha]' })
export class ReCaptchaDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly alerts = inject(AlertService);
  private readonly document = inject(DOCUMENT);
  private readonly reCaptcha = inject(ReCaptchaService);
  private readonly siteKey = inject(ENVIRONMENT).reCaptchaSiteKey;

  readonly trigger = input(false, { alias: 'coreReCaptcha', transform: booleanAttribute });
  readonly resultChange = output<string>();
  readonly expirationChange = output<boolean>();

  constructor() {
    effect((onCleanup) => {
      if (this.trigger()) onCleanup(untracked(() => this.attempt()));
    });
  }

  /** Starts an attempt and returns what takes it back. */
  private attempt(): () => void {
    let ended = false;
    let rendered = false;
    // A member may solve the challenge and see it close, in either order: the first word counts.
    const end = (tell: () => void) => {
      if (ended) return;
      ended = true;
      tell();
    };
    const onSuccess = (token: string) =>
      end(() => {
        this.reCaptcha.reCaptchaToken$.next(token);
        this.resultChange.emit(token);
      });
    const onClosed = () => end(() => this.expirationChange.emit(true));
    const onError = () =>
      end(() => {
        this.alerts.show(null);
        this.expirationChange.emit(true);
      });

    const patience = setTimeout(onError, PATIENCE);
    const stopWatching = this.watchChallenge(onClosed);
    this.reCaptcha.addScript(() => {
      // The script of an attempt that was given up may call too.
      if (rendered || ended) return;
      rendered = true;
      clearTimeout(patience);
      const widget = this.element.appendChild(this.document.createElement('div'));
      this.reCaptcha.renderRecaptcha(widget, {
        size: 'invisible',
        sitekey: this.siteKey,
        callback: onSuccess,
        'expired-callback': onClosed,
        'error-callback': onError,
      });
    }, onError);

    return () => {
      ended = true;
      clearTimeout(patience);
      stopWatching();
      this.reCaptcha.removeScript();
      this.reCaptcha.removeReCaptcha();
      this.reCaptcha.reCaptchaToken$.next(null);
    };
  }

  /** The captcha does not say that the member closed its challenge: the challenge then turns transparent. */
  private watchChallenge(closed: () => void): () => void {
    const frames = () => Array.from(this.document.querySelectorAll(CHALLENGE));
    // Those of earlier attempts may still lie about.
    const earlier = frames();
    let wasOpen = false;
    // Watched from the start: the second click of a double click closes what the first one opened.
    const observer = new MutationObserver(() => {
      const frame = frames().find((candidate) => !earlier.includes(candidate));
      const container = frame?.parentElement?.parentElement;
      if (!container?.hasAttribute('style')) return;
      const isOpen = container.style.opacity !== '0';
      if (wasOpen && !isOpen) closed();
      wasOpen = isOpen;
    });
    observer.observe(this.document.body, {
      childList: true,
      subtree: true,
      attributeFilter: ['style'],
    });
    return () => observer.disconnect();
  }
}
