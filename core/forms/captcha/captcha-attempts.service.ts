import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Observable, Subject, takeUntil } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';
import { AlertService } from '../../screens/alerts/alert.service';
import { ReCaptchaService } from './re-captcha.service';

/** The frame of a challenge, in the address that the captcha gives it. */
const CHALLENGE = 'iframe[src*="recaptcha/api2/bframe"]';
/** How long the script may take to load, and then the widget to answer or to open its challenge. */
const PATIENCE = 20_000;

/** Gets captcha tokens, one attempt at a time: a new one takes the place of the one before. */
@Injectable({ providedIn: 'root' })
export class CaptchaAttempts {
  private readonly alerts = inject(AlertService);
  private readonly document = inject(DOCUMENT);
  private readonly reCaptcha = inject(ReCaptchaService);
  private readonly siteKey = inject(ENVIRONMENT).reCaptchaSiteKey;
  private readonly started$ = new Subject<void>();

  /**
   * Gives the token, or null when the attempt ends without one, whatever the reason; where the captcha
   * itself is at fault, the visitor is told. The widget stands in `host` until nobody listens any more.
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
      // A member may solve the challenge and see it close, in either order: the first word counts.
      const end = (token: string | null) => {
        if (ended) return;
        ended = true;
        clearTimeout(patience);
        if (token) this.reCaptcha.reCaptchaToken$.next(token);
        listener.next(token);
      };
      const onClosed = () => end(null);
      const onError = () => {
        if (!ended) this.alerts.show(null);
        end(null);
      };

      let patience = setTimeout(onError, PATIENCE);
      const stopWatching = this.watchChallenge(() => clearTimeout(patience), onClosed);
      this.reCaptcha.addScript(() => {
        // The script of an attempt that was given up may call too.
        if (widget || ended) return;
        clearTimeout(patience);
        patience = setTimeout(onError, PATIENCE);
        widget = host.appendChild(this.document.createElement('div'));
        this.reCaptcha.renderRecaptcha(widget, {
          size: 'invisible',
          sitekey: this.siteKey,
          callback: end,
          'expired-callback': onClosed,
          'error-callback': onError,
        });
      }, onError);

      return () => {
        ended = true;
        clearTimeout(patience);
        stopWatching();
        widget?.remove();
        this.reCaptcha.removeScript();
        this.reCaptcha.removeReCaptcha();
        this.reCaptcha.reCaptchaToken$.next(null);
      };
    });
  }

  /** The captcha does not say that the member closed its challenge: the challenge then turns transparent. */
  private watchChallenge(opened: () => void, closed: () => void): () => void {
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
