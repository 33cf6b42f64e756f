import { provideHttpClient, withInterceptors, type HttpInterceptorFn } from '@angular/common/http';
import type { EnvironmentProviders } from '@angular/core';
import {
  apiCacheClearInterceptor,
  apiKeyInterceptor,
  apiUrlInterceptor,
  contentNotFoundInterceptor,
  datadogHeadersInterceptor,
  internetDisconnectedInterceptor,
  offlineWorkerBypassInterceptor,
} from '../api/interceptors';
import { recaptchaInterceptor } from '../forms/captcha/re-captcha.interceptor';
import { invalidJwtInterceptor, jwtInterceptor } from '../session/session.interceptors';

/**
 * Every request passes these steps in this order, and its failure passes them back. The order
 * matters: an offline request that is sent again repeats only the steps after the re-send.
 */
export const requestChain: readonly HttpInterceptorFn[] = [
  offlineWorkerBypassInterceptor,
  recaptchaInterceptor,
  apiUrlInterceptor,
  apiKeyInterceptor,
  jwtInterceptor,
  internetDisconnectedInterceptor,
  invalidJwtInterceptor,
  contentNotFoundInterceptor,
  apiCacheClearInterceptor,
  datadogHeadersInterceptor,
];

export function provideRequestChain(): EnvironmentProviders {
  return provideHttpClient(withInterceptors([...requestChain]));
}
