import type { Environment } from '../programme/environment';

/** The phone app ships with all files, and development needs no cache. */
export function isOfflineWorkerWanted(
  { production, host }: Environment,
  workers: ServiceWorkerContainer | undefined,
): workers is ServiceWorkerContainer {
  return !!workers && production && host !== 'application';
}

export function registerOfflineWorker(
  environment: Environment,
  workers: ServiceWorkerContainer | undefined,
): void {
  if (!isOfflineWorkerWanted(environment, workers)) return;
  workers.register('/ngsw-worker.js').catch((error: unknown) => console.error(error));
}
