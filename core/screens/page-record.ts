import { HttpErrorResponse } from '@angular/common/http';
import { computed, DestroyRef, ErrorHandler, inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BehaviorSubject, catchError, of, switchMap, tap, throwError, type Observable } from 'rxjs';

/** Loading state of the record in the page's address. */
export type RecordState = 'waiting' | 'there' | 'missing' | 'failed';

interface Outcome<Item> {
  state: RecordState;
  record: Item | null;
}

export interface PageRecord<Item> {
  /** Null unless the state is `there`. */
  readonly record: Signal<Item | null>;
  readonly state: Signal<RecordState>;
  /** Repeats the request. The current record stays visible meanwhile. */
  reload(): void;
}

export interface PageRecordSource<Address, Item> {
  /** The id in the address. A new value starts a new request. */
  address$: Observable<Address>;
  /**
   * Null means that the record does not exist. A 404 is an ordinary failure, because it may be about
   * something else on the page: pipe the request of the record itself through `nullIfMissing`.
   */
  load: (address: Address) => Observable<Item | null>;
  /**
   * Shares the record with other parts of the site, such as the breadcrumb. Null while loading, and
   * when the page is left.
   */
  publish?: (record: Item | null) => void;
}

/**
 * Loads the record that the page's address names. A new address cancels the previous request. A
 * missing record leads to the not-found page. Call it in the page's constructor.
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
    // After a failed reload, the current record stays visible.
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
      // Replaces the history entry: Back would open the missing page again.
      if (record === null) void router.navigateByUrl('/not-found', { replaceUrl: true });
    });
  inject(DestroyRef).onDestroy(() => publish?.(null));

  return {
    record: computed(() => outcome().record),
    state: computed(() => outcome().state),
    reload: () => reload$.next(),
  };
}

/** Emits null after a 404. */
export const nullIfMissing = <Item>() =>
  catchError<Item, Observable<Item | null>>((error: unknown) =>
    error instanceof HttpErrorResponse && error.status === 404 ? of(null) : throwError(() => error),
  );
