import { HttpClient, HttpContext, HttpContextToken, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, type OperatorFunction } from 'rxjs';
import type { Reader } from './answer-readers';
import { isRefusal, type ApiAnswer } from './api-answer';

export const SEND_ONCE = new HttpContextToken(() => false);

/**
 * For requests that take points, make an order or add to a quantity: a lost connection does not send them
 * again by itself, because the API may have received them. Pass it as `context`, check what happened after a
 * failure, and add the request to `core/startup/sent-once.spec.ts`.
 */
export const sendOnce = (): HttpContext => new HttpContext().set(SEND_ONCE, true);

export interface RequestOptions {
  params?: Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  headers?: Record<string, string>;
  context?: HttpContext;
}

/**
 * Sends all requests to the programme API. Each request names the reader of its response:
 *
 *     this.api.get('/:apiKey/program/tags', asList(asTag))
 *     this.api.post('/:apiKey/user/save', form(fields), asAccepted)
 *
 * A refusal is an error with the response as its `error`, also if its status is a success. An unreadable
 * response is a refusal if it says why, and else an error like a lost connection.
 */
@Injectable({ providedIn: 'root' })
export class ProgrammeApi {
  private readonly http = inject(HttpClient);

  get<Value>(path: string, read: Reader<Value>, options?: RequestOptions): Observable<Value> {
    return this.http.get<unknown>(path, options).pipe(readAnswer(read));
  }

  post<Value>(
    path: string,
    body: object | null,
    read: Reader<Value>,
    options?: RequestOptions,
  ): Observable<Value> {
    return this.http.post<unknown>(path, body, options).pipe(readAnswer(read));
  }

  patch<Value>(path: string, body: object, read: Reader<Value>): Observable<Value> {
    return this.http.patch<unknown>(path, body).pipe(readAnswer(read));
  }

  put<Value>(path: string, body: object, read: Reader<Value>): Observable<Value> {
    return this.http.put<unknown>(path, body).pipe(readAnswer(read));
  }

  delete<Value>(path: string, read: Reader<Value>): Observable<Value> {
    return this.http.delete<unknown>(path).pipe(readAnswer(read));
  }

  /** For the tracker and the error logger. Their responses are ignored and need not be JSON. */
  report(url: string, body: unknown, headers: Record<string, string> = {}): Observable<unknown> {
    return this.http.post(url, body, { headers, responseType: 'text' });
  }
}

/** Some calls refuse without a code, in words alone. */
function hasReason(answer: unknown): boolean {
  const { message_code, message } = (answer ?? {}) as ApiAnswer;
  return message_code !== 'success' && !!(message_code || message);
}

function readAnswer<Value>(read: Reader<Value>): OperatorFunction<unknown, Value> {
  return map((answer) => {
    const value = isRefusal(answer) ? undefined : read(answer);
    if (value !== undefined) return value;
    if (isRefusal(answer) || hasReason(answer)) {
      throw new HttpErrorResponse({ status: 200, statusText: 'Refused', error: answer });
    }
    throw new HttpErrorResponse({ statusText: 'Unreadable answer' });
  });
}
