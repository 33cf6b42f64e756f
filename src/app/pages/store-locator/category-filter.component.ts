/*
 * Draws one checkbox for each category while the inherited filter switch is on. A change passes
 * the category and the new state of its box to the inherited handler, and the base class answers
 * which boxes are checked.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCategoryFilterComponent } from '@core/places/category-filter.component';

/**
 * The category id links label and input, so it must be unique in the page. Angular leaves only
 * comment nodes when nothing is drawn, and ":empty" ignores those, so a hidden filter takes no
 * padding.
 */
@Component({
  selector: 'app-category-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (showDropdownFilters()) {
      @for (category of categories(); track category.id) {
        <label [for]="category.id">
          {{ category.title }}
          <input
            #box
            type="checkbox"
            [id]="category.id"
            [checked]="isChecked(category)"
            (change)="onChanged(category, box.checked)"
          />
        </label>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host:not(:empty) {
      padding: var(--space-2) var(--space-4);
    }

    label {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      min-height: 2.75rem;
      font-size: var(--text-sm);
      cursor: pointer;
    }

    label + label {
      border-top: 1px solid var(--color-line);
    }

    input {
      flex: none;
      width: 1.25rem;
      height: 1.25rem;
      accent-color: var(--color-brand);
    }
  `,
})
export class CategoryFilterComponent extends DefaultCategoryFilterComponent {}
