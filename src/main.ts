/*
 * Bootstraps the app and registers the offline worker only after that succeeds; a rejected
 * bootstrap goes to the failure handler instead.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { registerOfflineWorker } from '@core/errors/offline-worker';
import { showStartFailure } from '@core/errors/start-failure';
import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { environment } from './environments/environment';

declare global {
  interface Window {
    /** Tells index.html that this script has arrived with all that it imports. */
    isSiteRunning?: boolean;
  }
}

bootstrapApplication(AppComponent, appConfig).then(
  () => registerOfflineWorker(environment, navigator.serviceWorker),
  (error: unknown) => {
    console.error(error);
    showStartFailure(document);
  },
);
// Runs before either callback above, so true does not mean the app has started.
window.isSiteRunning = true;
