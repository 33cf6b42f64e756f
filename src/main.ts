import { bootstrapApplication } from '@angular/platform-browser';
import { registerOfflineWorker } from '@core/errors/offline-worker';
import { showStartFailure } from '@core/errors/start-failure';
import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { environment } from './environments/environment';

bootstrapApplication(AppComponent, appConfig).then(
  () => registerOfflineWorker(environment, navigator.serviceWorker),
  (error: unknown) => {
    console.error(error);
    showStartFailure(document);
  },
);
