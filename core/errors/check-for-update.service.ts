import { DOCUMENT } from '@angular/common';
import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../programme/environment';
import { isOfflineWorkerWanted } from './offline-worker';

/** Checks for new versions during long visits, if a service worker is active. */
@Injectable({ providedIn: 'root' })
export class CheckForUpdateService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly injector = inject(EnvironmentInjector);

  checkNewVersion(): void {
    const workers = this.document.defaultView?.navigator.serviceWorker;
    if (!isOfflineWorkerWanted(this.environment, workers)) return;
    import('./web-updates')
      .then(({ provideWebUpdates, WebUpdates }) =>
        createEnvironmentInjector(provideWebUpdates(), this.injector).get(WebUpdates).watch(),
      )
      // If the check fails, this visit keeps its version.
      .catch(() => undefined);
  }
}
