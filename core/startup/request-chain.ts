/*
 * Fixes the order of the interceptors that HttpClient requests pass through and registers them as
 * one provider, so that the specs using provideRequestChain run the same sequence as any other
 * caller.
 */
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
 * HTTP interceptors in order; failures pass them in reverse. An offline retry repeats only the
 * steps after it.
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
  // Copied because withInterceptors takes a mutable array, to which the readonly list cannot be
  // assigned.
  return provideHttpClient(withInterceptors([...requestChain]));
}
