import { DOCUMENT } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { takeUntil } from 'rxjs';
import { openedPages } from '../../addresses/current-url';
import { FailureText } from '../../api/failure-text';
import { LoaderService } from '../loader.service';
import { translateText } from './alert-message';
import type { AlertAction, AlertData } from './custom-alert.component';

export interface AlertOptions extends MatSnackBarConfig<AlertData> {
  /** The alert then stays until it is closed or the page changes. */
  action?: AlertAction;
}

/** Lazy-loads the alert component. */
const fetchAlert = () =>
  Promise.all([import('./custom-alert.component'), import('../control-kit')]);

/** Milliseconds that a member needs for an alert of two sentences */
export const READING_TIME = 12_000;

/** Shows the outcome of an action in one line. A new alert replaces the current one. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly failures = inject(FailureText);
  private readonly injector = inject(Injector);
  private readonly loader = inject(LoaderService);
  private readonly translations = inject(TranslateService);

  constructor() {
    // Loaded at the first input, but after the page itself: alerts must work offline.
    const document = inject(DOCUMENT);
    const prepare = () =>
      void this.loader
        .pageShows()
        .then(fetchAlert)
        .catch(() => undefined);
    for (const input of ['pointermove', 'touchstart', 'focusin']) {
      document.addEventListener(input, prepare, { once: true, passive: true });
    }
  }

  /** Green alert. `message` is a translation key or a translated text. */
  success(message: string, configuration?: AlertOptions): void {
    void this.open(() => message, {
      panelClass: 'alert-success',
      duration: 4000,
      ...configuration,
    });
  }

  /** Blue for a translation key, red for a failure, which `FailureText` puts into words. */
  show(failure: unknown, configuration?: AlertOptions): void {
    if (typeof failure === 'string' && failure.trim()) {
      void this.open(() => failure, { ...configuration, panelClass: 'alert-primary' });
    } else {
      void this.open(() => this.failures.of(failure), configuration);
    }
  }

  /** Red alert. `message` is a translation key or a translated text. */
  error(message: string, configuration?: AlertOptions): void {
    void this.open(() => message, configuration);
  }

  /** Shows the API's answer to a failed request, if there is one. */
  handleWsError(err: { error?: unknown } | null | undefined): void {
    const body = err?.error;
    if (body) this.show(typeof body === 'string' ? body : { error: body });
  }

  /** Waits until the page is uncovered: its texts may still be loading. */
  private async open(message: () => string, configuration?: AlertOptions): Promise<void> {
    await this.loader.pageShows();
    const text = translateText(this.translations, message());
    const { action, ...options } = configuration ?? {};
    try {
      const [{ CustomAlertComponent }, { MatSnackBar }] = await fetchAlert();
      const alert = this.injector.get(MatSnackBar).openFromComponent(CustomAlertComponent, {
        panelClass: 'alert-danger',
        duration: 5000,
        verticalPosition: 'bottom',
        data: { message: text, action },
        ...options,
        ...(action && { duration: 0 }),
      });
      if (!action) return;
      openedPages(this.injector.get(Router))
        .pipe(takeUntil(alert.afterDismissed()))
        .subscribe(() => alert.dismiss());
    } catch (error) {
      console.error(text, error);
    }
  }
}
