import { HttpErrorResponse } from '@angular/common/http';
import { computed, DestroyRef, ErrorHandler, inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BehaviorSubject, catchError, of, switchMap, tap, type Observable } from 'rxjs';

/** How far a page is with the record that its address names. */
export type RecordState = 'waiting' | 'there' | 'missing' | 'failed';

interface Outcome<Item> {
  state: RecordState;
  record: Item | null;
}

export interface PageRecord<Item> {
  /** Null unless the record is there. */
  readonly record: Signal<Item | null>;
  readonly state: Signal<RecordState>;
  /** Asks again: for a member who wants another try, and after a change. What is shown stays meanwhile. */
  reload(): void;
}

export interface PageRecordSource<Address, Item> {
  /**
   * What the address of the page names, such as its id. Each value starts anew. Null for a page that exists
   * whatever the API answers: a 404 is then a failure like any other.
   */
  address$: Observable<Address>;
  /** Null, like the status 404, says that there is no such record. */
  load: (address: Address) => Observable<Item | null>;
  /**
   * Tells the rest of the site what the page shows: null as soon as the page begins to wait, and when
   * it goes. The trail above the page takes its names from there.
   */
  publish?: (record: Item | null) => void;
}

/**
 * The record that the page's address names, for a page that serves one address after the other. A new
 * address ends whatever the one before has started, and a late answer changes nothing. A record that
 * does not exist leads to the not-found page. Called in the constructor of the page.
 */
export function pageRecord<Address, Item>({
  address$,
  load,
  publish,
}: PageRecordSource<Address, Item>): PageRecord<Item> {
  const errorHandler = inject(ErrorHandler);
  const router = inject(Router);
  const outcome = signal<Outcome<Item>>({ state: 'waiting', record: null });
  const reload$ = new BehaviorSubject<void>(undefined);

  const show = (state: RecordState, record: Item | null = null) => {
    outcome.set({ state, record });
    publish?.(record);
  };
  const fail = (error: unknown) => {
    errorHandler.handleError(error);
    // Whoever was reading goes on reading.
    if (!outcome().record) show('failed');
  };

  address$
    .pipe(
      tap(() => show('waiting')),
      switchMap((address) =>
        reload$.pipe(
          tap(() => {
            if (outcome().state === 'failed') show('waiting');
          }),
          switchMap(() =>
            load(address).pipe(
              catchError((error: unknown) => {
                if (address !== null && isNotFound(error)) return of(null);
                fail(error);
                return of(undefined);
              }),
            ),
          ),
        ),
      ),
      takeUntilDestroyed(),
    )
    .subscribe((record) => {
      if (record === undefined) return;
      show(record === null ? 'missing' : 'there', record);
      // Replaced, or "back" would open the missing page again.
      if (record === null) void router.navigateByUrl('/not-found', { replaceUrl: true });
    });
  inject(DestroyRef).onDestroy(() => publish?.(null));

  return {
    record: computed(() => outcome().record),
    state: computed(() => outcome().state),
    reload: () => reload$.next(),
  };
}

const isNotFound = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && error.status === 404;
