import {
  ApplicationRef,
  type EnvironmentProviders,
  inject,
  Injectable,
  type Provider,
} from '@angular/core';
import { provideServiceWorker, SwUpdate } from '@angular/service-worker';
import { concat, exhaustMap, filter, first, interval, merge } from 'rxjs';
import { NewVersionService } from './new-version.service';

const CHECK_INTERVAL = 60_000;

/** Asks the service worker for new versions. Lazy-loaded. */
@Injectable()
export class WebUpdates {
  private readonly application = inject(ApplicationRef);
  private readonly newVersion = inject(NewVersionService);
  private readonly updates = inject(SwUpdate);

  watch(): void {
    concat(this.application.isStable.pipe(first(Boolean)), interval(CHECK_INTERVAL))
      // A failed check is ignored: the next one follows.
      .pipe(exhaustMap(() => this.updates.checkForUpdate().catch(() => false)))
      .subscribe();
    merge(
      this.updates.versionUpdates.pipe(filter(({ type }) => type === 'VERSION_READY')),
      this.updates.unrecoverable,
    )
      .pipe(
        exhaustMap(() => this.newVersion.whenNothingIsTyped()),
        // Not earlier: until the reload, the page needs the files of its own version.
        exhaustMap(() => this.updates.activateUpdate().catch(() => false)),
      )
      .subscribe(() => this.newVersion.reload());
  }
}

export const provideWebUpdates = (): (Provider | EnvironmentProviders)[] => [
  provideServiceWorker('ngsw-worker.js'),
  WebUpdates,
];
