/*
 * Tells which categories are selected and emits the whole new selection on each change. It keeps
 * no selection itself: the host has to pass the emitted list back through the input.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Category } from '../partners/category.model';
import { CategoryService } from '../partners/category.service';

/** Checkboxes for the categories of the map. */
@Component({
  selector: 'core-category-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCategoryFilterComponent {
  /** The selected categories */
  readonly filtersCategories = input<readonly Category[]>([]);
  readonly showDropdownFilters = input(false);
  readonly filterred = output<readonly Category[]>();

  /**
   * Throws on creation unless `categories$` emits at once on subscription.
   */
  protected readonly categories = toSignal(inject(CategoryService).categories$, {
    requireSync: true,
  });

  protected isChecked({ id }: Category): boolean {
    return this.filtersCategories().some((shown) => shown.id === id);
  }

  protected onChanged(category: Category, isChecked: boolean): void {
    // Taking the category out first avoids duplicates: with ids 1 and 2 selected, ticking 2 gives
    // 1, 2 and unticking 1 gives 2.
    const others = this.filtersCategories().filter(({ id }) => id !== category.id);
    this.filterred.emit(isChecked ? [...others, category] : others);
  }
}
