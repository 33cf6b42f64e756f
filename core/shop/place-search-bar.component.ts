/*
 * Filters the given families and products by the typed text and opens the page of the one
 * selected. The suggestions are computed from the elements, the text and a closed flag, so typing
 * or closing updates them without further calls. Keyboard and direct selection both end in
 * `typeaheadOnSelect`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { findWords } from '../texts/found-words';
import { injectShopLink } from './shop-link';

/** A family, or a product if `product` is true */
export interface ShopElement {
  id: number;
  name: string;
  slug: string;
  product?: boolean;
}

const MOST_SUGGESTIONS = 20;

/** Suggests families and products of the current page while the member types. */
@Component({
  selector: 'core-place-search-bar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceSearchBarComponent {
  private readonly linkTo = injectShopLink();
  private readonly router = inject(Router);

  readonly elements = input.required<readonly ShopElement[]>();

  protected readonly search = signal('');
  private readonly isClosed = signal(false);

  protected readonly suggestions = computed(() => {
    if (this.isClosed()) return [];
    return this.elements()
      .flatMap((element) => {
        const parts = findWords(element.name, this.search());
        return parts ? { element, parts } : [];
      })
      .slice(0, MOST_SUGGESTIONS);
  });

  /** Index of the suggestion that Enter selects */
  protected readonly active = signal(0);

  /**
   * Typing opens a closed list again and returns to the first suggestion, as the old index may lie
   * beyond the new, shorter list.
   */
  protected onTyped(text: string): void {
    this.search.set(text);
    this.isClosed.set(false);
    this.active.set(0);
  }

  protected onKey(event: KeyboardEvent): void {
    const count = this.suggestions().length;
    if (!count) return;
    // Going up adds count - 1 instead of subtracting 1, which keeps the remainder from turning
    // negative: with 5 suggestions, up from 0 gives (0 + 4) % 5 = 4, the last one.
    const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: count - 1 };
    if (event.key in steps) {
      this.active.update((active) => (active + steps[event.key]) % count);
    } else if (event.key === 'Enter' || event.key === 'Tab') {
      this.typeaheadOnSelect(this.suggestions()[this.active()].element);
    } else if (event.key === 'Escape') {
      this.close();
    } else {
      return;
    }
    // Reached for handled keys only, so Tab selects without moving the focus, while other keys
    // keep their normal effect.
    event.preventDefault();
  }

  protected close(): void {
    this.isClosed.set(true);
  }

  protected typeaheadOnSelect(element: ShopElement): void {
    this.search.set(element.name);
    // The chosen name would match itself as search text, so the list has to be closed explicitly.
    this.close();
    void this.router.navigate([...this.linkTo(element.product ? 'product' : 'family', element)]);
  }
}
