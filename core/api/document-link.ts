import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject } from '@angular/core';
import { catchError, combineLatest, exhaustMap, map, of, startWith, type Observable } from 'rxjs';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';

/** A document that the API makes on request: an invoice, a ticket, an attestation. */
export interface DocumentLink {
  /** `missing` where there is no such document: only this needs no word to the member. */
  state: 'waiting' | 'there' | 'missing' | 'failed';
  /** Its address, which opens without a session. Empty unless the document is there. */
  link: string;
  /** The member has asked again after a failure. */
  isRetry: boolean;
}

/**
 * Gives a function that requests the file name of a document, and requests it again each time `retry$`
 * emits. The name arrives percent-encoded.
 */
export function injectDocumentLink(): (
  fileName$: Observable<string>,
  retry$: Observable<unknown>,
) => Observable<DocumentLink> {
  const { apiUrl } = inject(ENVIRONMENT);
  const errorHandler = inject(ErrorHandler);
  const settings = inject(SettingsService);

  const request = (fileName$: Observable<string>, isRetry: boolean): Observable<DocumentLink> =>
    combineLatest([settings.getSettingOnce(), fileName$]).pipe(
      map(([{ apiKey }, name]): DocumentLink => ({
        state: 'there',
        link: `${apiUrl}/fr/${apiKey}/files/${name}`,
        isRetry,
      })),
      catchError((error: unknown) => {
        const isMissing = error instanceof HttpErrorResponse && error.status === 404;
        if (!isMissing) errorHandler.handleError(error);
        return of<DocumentLink>({ state: isMissing ? 'missing' : 'failed', link: '', isRetry });
      }),
      startWith<DocumentLink>({ state: 'waiting', link: '', isRetry }),
    );

  return (fileName$, retry$) =>
    retry$.pipe(
      map(() => true),
      startWith(false),
      exhaustMap((isRetry) => request(fileName$, isRetry)),
    );
}
