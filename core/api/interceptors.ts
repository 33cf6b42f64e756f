import { DOCUMENT } from '@angular/common';
import {
  HttpContextToken,
  HttpErrorResponse,
  HttpParams,
  type HttpInterceptorFn,
} from '@angular/common/http';
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { of, retry, switchMap, tap, throwError, timer } from 'rxjs';
import { ResponsiveService } from '../device/responsive.service';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import type { ApiErrorBody } from './api-answer';
import { serialize } from './form-encoding';
import { SEND_ONCE } from './programme-api';

/** Set on a request that no cache may answer. */
export const CLEAR_CACHE_CONTEXT = new HttpContextToken(() => false);

const RESEND_DELAY = 1000;

const NO_CACHE_HEADERS = {
  'Cache-Control': 'no-cache',
  Pragma: 'no-cache',
  Expires: 'Sat, 01 Jan 2000 00:00:00 GMT',
  'If-Modified-Since': '0',
};

/** Status and body of a failed response; without a readable body, no other field is set. */
export const refusal = (error: unknown) => {
  const { status, error: body } = error instanceof HttpErrorResponse ? error : {};
  return { status, ...(body as ApiErrorBody | null) };
};

/** Browsers reject requests with other characters in a header. */
export const headerText = (text: string) =>
  text.replace(/[^\t\x20-\x7e\x80-\xff]/gu, encodeURIComponent);

/** Keeps the service worker out of API requests. */
export const offlineWorkerBypassInterceptor: HttpInterceptorFn = (request, next) =>
  next(
    request.url.includes(inject(ENVIRONMENT).trackerUrl)
      ? request
      : request.clone({ setHeaders: { 'ngsw-bypass': 'true' } }),
  );

/** Completes relative paths. The API serves both languages below "/fr". */
export const apiUrlInterceptor: HttpInterceptorFn = (request, next) => {
  const { url } = request;
  if (/^(https?:\/\/[^/]+\/|\.?\/assets\/)/.test(url)) return next(request);
  const hasNoLanguage = /sso\/(auth|get_logout_url|logout|get_login_url)/.test(url);
  return next(
    request.clone({ url: `${inject(ENVIRONMENT).apiUrl}${hasNoLanguage ? '' : '/fr'}${url}` }),
  );
};

/** Adds the programme key, and encodes bodies as forms, the only format that the API reads. */
export const apiKeyInterceptor: HttpInterceptorFn = (request, next) => {
  if (request.url.startsWith(inject(ENVIRONMENT).trackerUrl)) return next(request);
  const sent =
    inject(ResponsiveService).browserName() === 'ie'
      ? request.clone({ setHeaders: NO_CACHE_HEADERS })
      : request;
  if (sent.method !== 'POST' && !sent.url.includes('/:apiKey/')) return next(sent);
  return inject(SettingsService)
    .getSettingOnce()
    .pipe(
      switchMap(({ apiKey: key }) =>
        next(
          sent.clone({
            url: sent.url.replace(':apiKey', () => key),
            headers: sent.headers.append('Content-type', 'application/x-www-form-urlencoded'),
            body: formBody(sent.body, key),
          }),
        ),
      ),
    );
};

function formBody(body: unknown, apikey: string): unknown {
  if (body === null) return null;
  if (body instanceof HttpParams) return body.set('apikey', apikey);
  const record = body as object & { apiKey?: unknown };
  return serialize(record.apiKey ? record : { ...record, apikey });
}

/** Retries while the device is offline: at once, then after `RESEND_DELAY`. */
export const internetDisconnectedInterceptor: HttpInterceptorFn = (request, next) => {
  const device = inject(DOCUMENT).defaultView?.navigator;
  return next(request).pipe(
    retry({
      delay: (error: unknown, attempt) => {
        const isOnce = request.context.get(SEND_ONCE);
        if (device?.onLine !== false || isOnce) return throwError(() => error);
        return attempt === 1 ? of(null) : timer(RESEND_DELAY);
      },
    }),
  );
};

const PAGE_CONTENT = /\/(categories\/\d+|event-selections\/\w+|partners-lists\/\d+|shop\/product)$/;

/** Shows the not-found page if the API does not know the main record of a page. */
export const contentNotFoundInterceptor: HttpInterceptorFn = (request, next) => {
  const router = inject(Router);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (refusal(error).status === 404 && PAGE_CONTENT.test(request.url)) {
          // Replaced, or "back" would open the missing page again.
          void router.navigateByUrl('/not-found', { replaceUrl: true });
        }
      },
    }),
  );
};

export const apiCacheClearInterceptor: HttpInterceptorFn = (request, next) =>
  next(
    request.context.get(CLEAR_CACHE_CONTEXT)
      ? request.clone({ setHeaders: { 'Cache-Control': 'no-cache, must-revalidate' } })
      : request,
  );

/** Headers for the API's monitoring. */
export const datadogHeadersInterceptor: HttpInterceptorFn = (request, next) =>
  inject(SettingsService)
    .getSettingOnce()
    .pipe(
      switchMap(({ definition: { id, title } }) =>
        next(
          request.clone({
            setHeaders: {
              'Quvo-Program-Id': String(id),
              'Quvo-Program-Name': headerText(title.toUpperCase()),
            },
          }),
        ),
      ),
    );
