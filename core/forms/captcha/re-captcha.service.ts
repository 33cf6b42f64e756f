import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';

/** Parameters of the captcha's widget */
export interface ReCaptchaConfiguration {
  size: 'invisible';
  sitekey: string;
  callback: (token: string) => void;
  'expired-callback': () => void;
  'error-callback': () => void;
}

/** Globals of the captcha's script */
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

/** Wraps the script of the invisible captcha and holds its latest token. */
@Injectable({ providedIn: 'root' })
export class ReCaptchaService {
  private readonly document = inject(DOCUMENT);
  private readonly page = this.document.defaultView as CaptchaWindow | null;
  private readonly scriptUrl = inject(ENVIRONMENT).reCaptchaUrl;

  /** Null without a valid token */
  readonly reCaptchaToken$ = new BehaviorSubject<string | null>(null);

  /** Loads the script, which calls `loaded` when it is ready. */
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

  /** Removes the script and the scripts that it has loaded. */
  removeScript(): void {
    for (const script of Array.from(this.document.querySelectorAll('script[src]'))) {
      const address = script.getAttribute('src') ?? '';
      if (address.startsWith(this.scriptUrl) || address.includes('recaptcha/releases')) {
        script.remove();
      }
    }
  }

  /** Renders an invisible widget and starts its check. */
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
          // Without the id, the first widget of the page would run.
          captcha.execute(captcha.render(element, configuration));
        }),
      );
    });
  }

  /** No-op without a widget */
  resetRecaptcha(): void {
    try {
      this.page?.grecaptcha?.reset();
    } catch {
      // The script is loaded, but has no widget: load it again for the next form.
      this.removeReCaptcha();
    }
  }

  removeReCaptcha(): void {
    if (!this.page) return;
    delete this.page.reCaptchaLoad;
    if (this.page.grecaptcha) this.page.grecaptcha = null;
    delete this.page.recaptcha;
  }

  /** Removes the script's stored rating of the visitor before each attempt. */
  private forgetVisitor(): void {
    try {
      this.document.defaultView?.localStorage.removeItem('_grecaptcha');
    } catch {
      // Storage may be blocked.
    }
  }
}
