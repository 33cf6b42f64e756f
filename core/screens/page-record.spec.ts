/*
 * Takes `pageRecord` through its states with addresses and answers that the test controls.
 * `openPage` turns both into subjects, so a test decides when a request answers, fails or comes
 * too late. Requests are numbered in the order in which they start, and `answer` refers to them by
 * that index. `shown` pairs the state with the record, since the two must change together.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { defer, Subject, throwError } from 'rxjs';
import { nullIfMissing, pageRecord } from './page-record';

/** A page with controllable address and answers. */
function openPage() {
  const navigateByUrl = vi.fn();
  // The stubs keep a redirect from navigating and take the errors that `pageRecord` reports.
  TestBed.configureTestingModule({
    providers: [
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: Router, useValue: { navigateByUrl } },
    ],
  });
  const address$ = new Subject<string | null>();
  const requests: { address: string | null; answer: Subject<string | null> }[] = [];
  const published: (string | null)[] = [];
  // `pageRecord` calls `inject`, which works only in an injection context.
  const page = TestBed.runInInjectionContext(() =>
    pageRecord<string | null, string>({
      address$,
      // `defer` records a request when it is subscribed to, not when `load` is merely called.
      load: (address) =>
        defer(() => {
          const request = { address, answer: new Subject<string | null>() };
          requests.push(request);
          return request.answer;
        }),
      publish: (record) => published.push(record),
    }),
  );
  // Emits once and completes, as an HTTP request does.
  const answer = (index: number, record: string | null) => {
    requests[index].answer.next(record);
    requests[index].answer.complete();
  };
  const shown = () => [page.state(), page.record()];
  return { address$, answer, navigateByUrl, page, published, requests, shown };
}

const failure = (status: number) => new HttpErrorResponse({ status });

describe('pageRecord', () => {
  it('shows the record of the latest address, and ignores late answers', () => {
    const { address$, answer, published, requests, shown } = openPage();
    address$.next('a');
    expect(shown()).toEqual(['waiting', null]);
    address$.next('b');
    // The new address has unsubscribed from the first request, so the answer to it below reaches
    // nobody.
    expect(requests[0].answer.observed).toBe(false);
    answer(1, 'record b');
    answer(0, 'record a');
    expect(shown()).toEqual(['there', 'record b']);

    address$.next('c');
    expect(shown()).toEqual(['waiting', null]);
    // One null for each of the three addresses, and the one record that arrived in time.
    expect(published).toEqual([null, null, 'record b', null]);
  });

  it('replaces the history entry with the not-found page if the record is missing', () => {
    const { address$, answer, navigateByUrl, shown } = openPage();
    address$.next('a');
    answer(0, null);
    expect(shown()).toEqual(['missing', null]);
    expect(navigateByUrl).toHaveBeenCalledWith('/not-found', { replaceUrl: true });
  });

  it('treats a 404 as a failure, unless it is about the record itself', () => {
    const { address$, navigateByUrl, requests, shown } = openPage();
    address$.next('a');
    // This error does not pass through `nullIfMissing`, so the 404 counts as a failure and causes
    // no redirect.
    requests[0].answer.error(failure(404));
    expect(shown()).toEqual(['failed', null]);
    expect(navigateByUrl).not.toHaveBeenCalled();

    // The operator on its own: a 404 becomes the value null, and a 500 stays an error.
    const outcomes: unknown[] = [];
    for (const status of [404, 500]) {
      throwError(() => failure(status))
        .pipe(nullIfMissing())
        .subscribe({
          next: (record) => outcomes.push(record),
          error: (error: HttpErrorResponse) => outcomes.push(error.status),
        });
    }
    expect(outcomes).toEqual([null, 500]);
  });

  it('can retry after a failure, and loads the next address', () => {
    const { address$, answer, page, requests, shown } = openPage();
    address$.next('a');
    requests[0].answer.error(failure(500));
    expect(shown()).toEqual(['failed', null]);
    // No record is visible after the failure, so the retry goes back to `waiting`.
    page.reload();
    expect(shown()).toEqual(['waiting', null]);
    requests[1].answer.error(failure(0));
    // Errors are caught inside each request, so two failures have not ended the stream of
    // addresses. This is the third request, hence index 2.
    address$.next('b');
    answer(2, 'record b');
    expect(shown()).toEqual(['there', 'record b']);
  });

  it('keeps the current record during a reload, and if it fails', () => {
    const { address$, answer, page, requests, shown } = openPage();
    address$.next('a');
    answer(0, 'old');
    // With a record on screen, a reload does not pass through `waiting`.
    page.reload();
    expect(shown()).toEqual(['there', 'old']);
    // The failure is reported, but the old record outlives it, and a further reload can still
    // replace it.
    requests[1].answer.error(failure(500));
    expect(shown()).toEqual(['there', 'old']);
    page.reload();
    answer(2, 'new');
    expect(shown()).toEqual(['there', 'new']);
  });
});
