import { ApplicationConfig, ErrorHandler, provideBrowserGlobalErrorListeners } from '@angular/core';
import { provideRouter } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { initializeOverrides } from '@core/navigation/overrides';
import { APP_REDUCERS } from '@core/startup/app-reducers';
import { ENVIRONMENT } from '@core/startup/environment';
import { ErrorHandlerService } from '@core/startup/error-handler.service';
import { provideRequestChain } from '@core/startup/request-chain';
import { environment } from '../environments/environment';
import { routes } from './routes/routes';
import { overrides } from './templates';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: ErrorHandlerService },
    provideRouter(routes),
    provideRequestChain(),
    provideStore(APP_REDUCERS),
    initializeOverrides(overrides),
    { provide: ENVIRONMENT, useValue: environment },
  ],
};
