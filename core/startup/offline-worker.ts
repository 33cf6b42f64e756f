import type { Environment } from './environment';

/** The phone shell brings the site along, and while developing nothing may come from a cache. */
export function registerOfflineWorker(
  { production, host }: Environment,
  workers: ServiceWorkerContainer | undefined,
): void {
  if (!workers || !production || host === 'application') return;
  workers.register('/ngsw-worker.js').catch((error: unknown) => console.error(error));
}
