import { DOCUMENT } from '@angular/common';
import {
  ApplicationRef,
  type EnvironmentProviders,
  inject,
  Injectable,
  type Provider,
} from '@angular/core';
import { provideServiceWorker, SwUpdate } from '@angular/service-worker';
import { concat, exhaustMap, filter, first, interval } from 'rxjs';

const CHECK_INTERVAL = 60_000;

/** Asks the service worker for new versions. Lazy-loaded. */
@Injectable()
export class WebUpdates {
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly updates = inject(SwUpdate);

  watch(): void {
    concat(this.application.isStable.pipe(first(Boolean)), interval(CHECK_INTERVAL))
      // A failed check is ignored: the next one follows.
      .pipe(exhaustMap(() => this.updates.checkForUpdate().catch(() => false)))
      .subscribe();
    this.updates.versionUpdates
      .pipe(
        filter(({ type }) => type === 'VERSION_READY'),
        exhaustMap(() => this.updates.activateUpdate()),
      )
      .subscribe(() => this.document.location.reload());
    this.updates.unrecoverable.subscribe(() => this.document.location.reload());
  }
}

export const provideWebUpdates = (): (Provider | EnvironmentProviders)[] => [
  provideServiceWorker('ngsw-worker.js'),
  WebUpdates,
];
