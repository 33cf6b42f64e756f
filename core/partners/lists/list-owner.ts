/*
 * Finds out from the route whether a page belongs to a category or an event, loads it and offers
 * it as signals. The loaded owner is also published to `CategoryService`, for code that reads it
 * there.
 */
import { computed, inject, type Signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged, map, type Observable } from 'rxjs';
import { wholeNumber } from '../../addresses/whole-number';
import { pageRecord, type PageRecord } from '../../screens/page-record';
import type { Category, EventSelection } from '../category.model';
import { CategoryService } from '../category.service';

interface Owner {
  category?: Category | null;
  eventSelection?: EventSelection | null;
}

export interface ListOwner {
  readonly page: PageRecord<Owner>;
  readonly category: Signal<Category | null>;
  readonly eventSelection: Signal<EventSelection | null>;
}

/**
 * Loads the category or event that the address names. `orElse` is used if it names neither. Call it in
 * the constructor of the page.
 */
export function listOwner(orElse: Observable<null>): ListOwner {
  const categories = inject(CategoryService);
  // Turns an owner whose lookup gave nothing into null, as an object holding only null would still
  // count as a record.
  const orNull = (owner: Owner) => (owner.category || owner.eventSelection ? owner : null);

  // The address is a new array each time, so it is compared as text: [12, null] is "12," both
  // times and isn't loaded again.
  const page = pageRecord<readonly [categoryId: number | null, eventCode: string | null], Owner>({
    address$: inject(ActivatedRoute).paramMap.pipe(
      map((params) => [wholeNumber(params.get('categoryId')), params.get('eventCode')] as const),
      distinctUntilChanged((one, other) => String(one) === String(other)),
    ),
    // The category id wins if both are present, and an id of 0 still counts as one. An empty event
    // code counts as none.
    load: ([categoryId, eventCode]) => {
      if (categoryId !== null) {
        return categories.getCategory(categoryId).pipe(map((category) => orNull({ category })));
      }
      if (!eventCode) return orElse;
      return categories
        .getEventSelection(eventCode)
        .pipe(map((eventSelection) => orNull({ eventSelection })));
    },
    // Both subjects are written each time, so an event clears the previous category and the other
    // way round.
    publish: (owner) => {
      categories.category$.next(owner?.category ?? null);
      categories.eventSelection$.next(owner?.eventSelection ?? null);
    },
  });
  return {
    page,
    category: computed(() => page.record()?.category ?? null),
    eventSelection: computed(() => page.record()?.eventSelection ?? null),
  };
}
