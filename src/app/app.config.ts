import { ApplicationConfig, provideBrowserGlobalErrorListeners } from '@angular/core';
import { provideRouter } from '@angular/router';
import { ENVIRONMENT } from '@core/startup/environment';
import { provideRequestChain } from '@core/startup/request-chain';
import { environment } from '../environments/environment';
import { routes } from './app.routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideRouter(routes),
    provideRequestChain(),
    { provide: ENVIRONMENT, useValue: environment },
  ],
};
