import { DOCUMENT } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { TranslateService } from '@ngx-translate/core';
import { LoaderService } from '../loader.service';
import { describeFailure, translateText, type AlertMessage } from './alert-message';
import type { AlertAction, AlertData } from './custom-alert.component';

export interface AlertOptions extends MatSnackBarConfig<AlertData> {
  action?: AlertAction;
}

/** What draws an alert. The first load does without it. */
const fetchAlert = () =>
  Promise.all([import('./custom-alert.component'), import('../control-kit')]);

/** Tells the member in one line how an action ended. The newest alert replaces the one on screen. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly injector = inject(Injector);
  private readonly loader = inject(LoaderService);
  private readonly translations = inject(TranslateService);

  constructor() {
    // It must be there when the connection is gone: that is what many an alert has to say.
    const prepare = () => void fetchAlert().catch(() => undefined);
    inject(DOCUMENT).addEventListener('focusin', prepare, { once: true });
  }

  /** Green. `message` is a translation key, or a text that is translated already. */
  success(message: string, configuration?: AlertOptions): void {
    void this.open((translate) => ({ text: translate(message) }), {
      panelClass: 'alert-success',
      duration: 4000,
      ...configuration,
    });
  }

  /** Blue for a translation key; red for a failed request, or whatever else went wrong. */
  show(err: unknown, configuration?: AlertOptions): void {
    void this.open((translate) => describeFailure(err, translate), {
      panelClass: 'alert-danger',
      duration: 5000,
      ...configuration,
    });
  }

  /** Shows what the API answered to a failed request, if it answered anything. */
  handleWsError(err: { error?: unknown } | null | undefined): void {
    const body = err?.error;
    if (body) this.show(typeof body === 'string' ? body : { error: body });
  }

  /** While the page is covered, its texts may still be on their way. */
  private async open(
    describe: (translate: (key: string) => string) => AlertMessage,
    { action, ...options }: AlertOptions,
  ): Promise<void> {
    await this.loader.pageShows();
    const { text, ...chosen } = describe((key) => translateText(this.translations, key));
    try {
      const [{ CustomAlertComponent }, { MatSnackBar }] = await fetchAlert();
      this.injector.get(MatSnackBar).openFromComponent(CustomAlertComponent, {
        verticalPosition: 'bottom',
        data: { message: text, action },
        ...options,
        ...chosen,
      });
    } catch (error) {
      console.error(text, error);
    }
  }
}
