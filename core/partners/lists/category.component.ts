/*
 * Builds one card for each partners list of the category or event that `listOwner` has loaded. A
 * card carries the route to its list and the values to track. If an event has exactly one list, an
 * effect skips the page and goes straight to that list.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { Router } from '@angular/router';
import { of } from 'rxjs';
import { titleSlug } from '../../texts/text';
import type { PartnersList } from '../category.model';
import { listOwner } from './list-owner';

export interface ListCard {
  list: PartnersList;
  path: readonly (string | number)[];
  trackingValue: object;
}

/** The partners lists of a category or an event, as cards. */
@Component({
  selector: 'core-category',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCategoryComponent {
  protected readonly owner = listOwner(of(null));

  /**
   * A category takes precedence. With neither a category nor an event the defaults apply, and
   * there are no cards.
   */
  protected readonly cards = computed<readonly ListCard[]>(() => {
    const category = this.owner.category();
    if (category) {
      const path = ['/partner-catalog', 'category', category.id, 'selection'];
      return (category.partners_lists ?? []).map((list) =>
        cardOf(list, [...path, list.id], 'category_page', category.id),
      );
    }
    const { code = '', eventPagePartnersLists = [] } = this.owner.eventSelection() ?? {};
    return eventPagePartnersLists.map(({ partnersList: list }) => {
      // A title that leaves no slug gives "-", so the route keeps its last segment.
      const slug = titleSlug(list.title) || '-';
      return cardOf(
        list,
        ['/event-selections', code, 'selection', list.id, slug],
        'event_page',
        code,
      );
    });
  });

  /** Set if an event has a single list: the page then redirects to it. */
  protected readonly onlyCard = computed(() => {
    // Categories are left out on purpose: one with a single list still shows its card.
    const cards = this.owner.eventSelection() ? this.cards() : [];
    return cards.length === 1 ? cards[0] : null;
  });

  constructor() {
    const router = inject(Router);
    // An effect is needed because the owner arrives after construction; until then `onlyCard` is
    // null and nothing happens.
    effect(() => {
      const only = this.onlyCard();
      // Otherwise "Back" would return here and redirect again.
      if (only) void router.navigate([...only.path], { replaceUrl: true });
    });
  }
}

const cardOf = (
  list: PartnersList,
  path: ListCard['path'],
  type: string,
  code: string | number,
): ListCard => ({
  list,
  path,
  trackingValue: { selection_title: list.title, selection_id: list.id, type, code },
});
