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

/** Set on a request that must not be answered from a cache on its way. */
export const CLEAR_CACHE_CONTEXT = new HttpContextToken(() => false);

const RESEND_DELAY = 1000;

const NO_CACHE_HEADERS = {
  'Cache-Control': 'no-cache',
  Pragma: 'no-cache',
  Expires: 'Sat, 01 Jan 2000 00:00:00 GMT',
  'If-Modified-Since': '0',
};

/** What a refused answer says; every field is absent when the answer has no readable body. */
export const refusal = (error: unknown) => {
  const { status, error: body } = error instanceof HttpErrorResponse ? error : {};
  return { status, ...(body as ApiErrorBody | null) };
};

/** A browser refuses to send a request at all when one of its headers holds such a character. */
export const headerText = (text: string) =>
  text.replace(/[^\t\x20-\x7e\x80-\xff]/gu, encodeURIComponent);

/** Keeps the offline worker from answering for the API. */
export const offlineWorkerBypassInterceptor: HttpInterceptorFn = (request, next) =>
  next(
    request.url.includes(inject(ENVIRONMENT).trackerUrl)
      ? request
      : request.clone({ setHeaders: { 'ngsw-bypass': 'true' } }),
  );

/** Services write addresses relative to the API, whose pages are all below "/fr". */
export const apiUrlInterceptor: HttpInterceptorFn = (request, next) => {
  const { url } = request;
  if (/^(https?:\/\/[^/]+\/|\.?\/assets\/)/.test(url)) return next(request);
  const hasNoLanguage = /sso\/(auth|get_logout_url|logout|get_login_url)/.test(url);
  return next(
    request.clone({ url: `${inject(ENVIRONMENT).apiUrl}${hasNoLanguage ? '' : '/fr'}${url}` }),
  );
};

/** The API knows the programme by its key, and reads forms alone. */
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

/** Sends again what fails while the device is offline: at once, then after each pause. */
export const internetDisconnectedInterceptor: HttpInterceptorFn = (request, next) => {
  const device = inject(DOCUMENT).defaultView?.navigator;
  return next(request).pipe(
    retry({
      delay: (error: unknown, attempt) => {
        if (device?.onLine !== false) return throwError(() => error);
        return attempt === 1 ? of(null) : timer(RESEND_DELAY);
      },
    }),
  );
};

const PAGE_CONTENT = /\/(categories\/\d+|event-selections\/\w+|partners-lists\/\d+|shop\/product)$/;

/** A page whose own content does not exist is a page that does not exist. */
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

/** Names the programme to those who watch over the API. */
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
