/*
 * Keeps the names in the breadcrumb in step with the address of the open page: `fill()` ties one
 * route parameter to one shared subject, and ids pass through `byNumber()` before anything is
 * requested.
 */
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import {
  catchError,
  distinctUntilChanged,
  map,
  of,
  startWith,
  switchMap,
  type Observable,
  type Subject,
} from 'rxjs';
import { wholeNumber } from '../../addresses/whole-number';
import { CategoryService } from '../category.service';
import { PartnersListService } from '../partners-list.service';

/**
 * Loads the category, event and list that the address of a partner page names, for the breadcrumb.
 * Errors are ignored. Call it in the constructor of the page.
 */
export function loadBreadcrumbNames(): void {
  const categories = inject(CategoryService);
  const lists = inject(PartnersListService);
  fill(categories.category$, 'categoryId', (text) =>
    byNumber(text, (id) => categories.getCategory(id)),
  );
  fill(categories.eventSelection$, 'eventCode', (code) => categories.getEventSelection(code));
  fill(lists.partnersList$, 'partnersListId', (text) =>
    byNumber(text, (id) => lists.getPartnersList(id)),
  );
}

/**
 * Needs an injection context. `switchMap` drops the answer for an old address, and
 * `startWith(null)` removes the old name while the new one loads. `catchError` sits on the inner
 * request, so one failure does not end the stream for later addresses.
 */
function fill<Item>(
  target: Subject<Item | null>,
  parameter: string,
  load: (text: string) => Observable<Item | null>,
): void {
  inject(ActivatedRoute)
    .paramMap.pipe(
      map((params) => params.get(parameter)),
      distinctUntilChanged(),
      switchMap((text) =>
        text
          ? load(text).pipe(
              catchError(() => of(null)),
              startWith(null),
            )
          : of(null),
      ),
      takeUntilDestroyed(),
    )
    .subscribe((item) => target.next(item));
  // The subjects live in services, so the last name would otherwise remain after the page closes.
  inject(DestroyRef).onDestroy(() => target.next(null));
}

/**
 * A text such as `../3` gives null without a request.
 */
function byNumber<Item>(
  text: string,
  load: (id: number) => Observable<Item | null>,
): Observable<Item | null> {
  const id = wholeNumber(text);
  return id === null ? of(null) : load(id);
}
