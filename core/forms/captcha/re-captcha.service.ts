import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';

/** What the captcha's script is told about its widget. */
export interface ReCaptchaConfiguration {
  size: 'invisible';
  sitekey: string;
  callback: (token: string) => void;
  'expired-callback': () => void;
  'error-callback': () => void;
}

/** What the captcha's script puts on the page. */
interface CaptchaWindow {
  grecaptcha?: {
    ready: (callback: () => void) => void;
    render: (element: HTMLElement, configuration: ReCaptchaConfiguration) => unknown;
    execute: (widget: unknown) => unknown;
    reset: () => void;
  } | null;
  recaptcha?: unknown;
  reCaptchaLoad?: () => void;
}

/** Holds the latest token of the invisible captcha, and drives the script that gives it. */
@Injectable({ providedIn: 'root' })
export class ReCaptchaService {
  private readonly document = inject(DOCUMENT);
  private readonly page = this.document.defaultView as CaptchaWindow | null;
  private readonly scriptUrl = inject(ENVIRONMENT).reCaptchaUrl;

  /** Null while there is no token that a form could send. */
  readonly reCaptchaToken$ = new BehaviorSubject<string | null>(null);

  /** Fetches the script, which calls `loaded` when it is there. */
  addScript(loaded: () => void, failed: () => void, lang?: string): void {
    this.forgetVisitor();
    if (this.page) this.page.reCaptchaLoad = loaded;
    const script = this.document.createElement('script');
    const language = lang ? `&hl=${encodeURIComponent(lang)}` : '';
    script.src = `${this.scriptUrl}?onload=reCaptchaLoad&render=explicit${language}`;
    script.async = true;
    script.defer = true;
    script.onerror = failed;
    this.document.head.append(script);
  }

  /** Takes away the script and those that it fetched itself. */
  removeScript(): void {
    for (const script of Array.from(this.document.querySelectorAll('script[src]'))) {
      const address = script.getAttribute('src') ?? '';
      if (address.startsWith(this.scriptUrl) || address.includes('recaptcha/releases')) {
        script.remove();
      }
    }
  }

  /** Puts an invisible widget into the element, once the script is ready, and starts its check. */
  renderRecaptcha(element: HTMLElement, configuration: ReCaptchaConfiguration): void {
    const captcha = this.page?.grecaptcha;
    const attempt = (step: () => void) => {
      try {
        step();
      } catch (error) {
        console.error('The captcha failed', error);
        this.removeReCaptcha();
        configuration['error-callback']();
      }
    };
    attempt(() => {
      if (!captcha) throw new Error('Its script left nothing on the page.');
      captcha.ready(() =>
        attempt(() => {
          // Without its number, the widget of an earlier attempt would be the one to start.
          captcha.execute(captcha.render(element, configuration));
        }),
      );
    });
  }

  /** Harmless at any moment: without a widget there is nothing to reset. */
  resetRecaptcha(): void {
    try {
      this.page?.grecaptcha?.reset();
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

  /** The script keeps on the device what it thinks of the visitor; each attempt starts without. */
  private forgetVisitor(): void {
    try {
      this.document.defaultView?.localStorage.removeItem('_grecaptcha');
    } catch {
      // Where the browser forbids storage, there is nothing to forget.
    }
  }
}
