import { DOCUMENT } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { TranslateService } from '@ngx-translate/core';
import { describeFailure, translateText } from './alert-message';
import type { AlertData } from './custom-alert.component';

export type AlertOptions = MatSnackBarConfig<AlertData>;

/** What draws an alert. The first load does without it. */
const fetchAlert = () =>
  Promise.all([import('./custom-alert.component'), import('../control-kit')]);

/** Tells the member in one line how an action ended. The newest alert replaces the one on screen. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly injector = inject(Injector);
  private readonly translations = inject(TranslateService);

  constructor() {
    // It must be there when the connection is gone: that is what many an alert has to say.
    const prepare = () => void fetchAlert().catch(() => undefined);
    inject(DOCUMENT).addEventListener('focusin', prepare, { once: true });
  }

  /** Green. `message` is a translation key, or a text that is translated already. */
  success(message: string, configuration?: AlertOptions): void {
    this.open(translateText(this.translations, message), {
      panelClass: 'alert-success',
      duration: 4000,
      ...configuration,
    });
  }

  /** Blue for a translation key; red for a failed request, or whatever else went wrong. */
  show(err: unknown, configuration?: AlertOptions): void {
    const { text, ...chosen } = describeFailure(err, (key) =>
      translateText(this.translations, key),
    );
    this.open(text, {
      panelClass: 'alert-danger',
      duration: 5000,
      ...configuration,
      ...chosen,
    });
  }

  /** Shows what the API answered to a failed request, if it answered anything. */
  handleWsError(err: { error?: unknown } | null | undefined): void {
    const body = err?.error;
    if (body) this.show(typeof body === 'string' ? body : { error: body });
  }

  private open(message: string, options: AlertOptions): void {
    fetchAlert()
      .then(([{ CustomAlertComponent }, { MatSnackBar }]) =>
        this.injector.get(MatSnackBar).openFromComponent(CustomAlertComponent, {
          verticalPosition: 'bottom',
          data: { message },
          ...options,
        }),
      )
      .catch((error: unknown) => console.error(message, error));
  }
}
