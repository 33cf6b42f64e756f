import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Observable, Subject, takeUntil } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';
import { AlertService } from '../../screens/alerts/alert.service';
import { ReCaptchaService } from './re-captcha.service';

/** The iframe of a challenge, by its URL */
const CHALLENGE = 'iframe[src*="recaptcha/api2/bframe"]';
/** Timeout for the script, and again for the widget to answer or to open its challenge */
const TIMEOUT = 20_000;
/** A solved challenge may disappear this long before its token arrives. */
const TOKEN_DELAY = 1000;

/** Requests captcha tokens. A new attempt cancels the previous one. */
@Injectable({ providedIn: 'root' })
export class CaptchaAttempts {
  private readonly alerts = inject(AlertService);
  private readonly document = inject(DOCUMENT);
  private readonly reCaptcha = inject(ReCaptchaService);
  private readonly siteKey = inject(ENVIRONMENT).reCaptchaSiteKey;
  private readonly started$ = new Subject<void>();

  /**
   * Emits the token, or null if the attempt ends without one. Captcha errors show an alert. The widget
   * is placed in `host` and removed on unsubscribe.
   */
  attempt(host: HTMLElement = this.document.body): Observable<string | null> {
    return new Observable<string | null>((listener) => {
      this.started$.next();
      const result$ = this.run(host).pipe(takeUntil(this.started$));
      return result$.subscribe(listener);
    });
  }

  private run(host: HTMLElement): Observable<string | null> {
    return new Observable((listener) => {
      let ended = false;
      let widget: HTMLElement | undefined;
      const end = (token: string | null) => {
        if (ended) return;
        ended = true;
        clearTimeout(timer);
        if (token) this.reCaptcha.reCaptchaToken$.next(token);
        listener.next(token);
      };
      const onExpired = () => end(null);
      const onError = () => {
        if (!ended) this.alerts.show(null);
        end(null);
      };

      let timer = setTimeout(onError, TIMEOUT);
      const stopWatching = this.watchChallenge(
        () => clearTimeout(timer),
        () => {
          clearTimeout(timer);
          timer = setTimeout(() => end(null), TOKEN_DELAY);
        },
      );
      this.reCaptcha.addScript(() => {
        // A cancelled attempt's script may still call back.
        if (widget || ended) return;
        clearTimeout(timer);
        timer = setTimeout(onError, TIMEOUT);
        widget = host.appendChild(this.document.createElement('div'));
        this.reCaptcha.renderRecaptcha(widget, {
          size: 'invisible',
          sitekey: this.siteKey,
          callback: end,
          'expired-callback': onExpired,
          'error-callback': onError,
        });
      }, onError);

      return () => {
        ended = true;
        clearTimeout(timer);
        stopWatching();
        widget?.remove();
        this.reCaptcha.removeScript();
        this.reCaptcha.removeReCaptcha();
        this.reCaptcha.reCaptchaToken$.next(null);
      };
    });
  }

  /** The captcha has no callback for a closed challenge, but makes its iframe transparent. */
  private watchChallenge(opened: () => void, closed: () => void): () => void {
    const frames = () => Array.from(this.document.querySelectorAll(CHALLENGE));
    // Iframes of earlier attempts may remain in the page.
    const earlier = frames();
    let wasOpen = false;
    // Observes from the start: a double click can open and close the challenge at once.
    const observer = new MutationObserver(() => {
      const frame = frames().find((candidate) => !earlier.includes(candidate));
      const container = frame?.parentElement?.parentElement;
      if (!container?.hasAttribute('style')) return;
      const isOpen = container.style.opacity !== '0';
      if (isOpen) opened();
      else if (wasOpen) closed();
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
