import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCategoryFilterComponent } from '@core/places/category-filter.component';
import { FilterRowComponent } from '../../shared/partner/filter/filter-row.component';

@Component({
  selector: 'app-category-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FilterRowComponent],
  template: `
    @if (showDropdownFilters()) {
      @for (category of categories(); track category.id) {
        @let isOn = isChecked(category);
        <button app-filter-row [isOn]="isOn" (click)="onChanged(category, !isOn)">
          {{ category.title }}
        </button>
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
  `,
})
export class CategoryFilterComponent extends DefaultCategoryFilterComponent {}
