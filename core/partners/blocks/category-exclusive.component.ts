/*
 * Offers both category streams of `CategoryService` side by side, with an input, true by default,
 * to tell which is wanted; the class itself does not choose between them.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CategoryService } from '../category.service';

/** Categories of the member home only, or all the others. */
@Component({
  selector: 'core-category-exclusive',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCategoryExclusiveComponent {
  private readonly categories = inject(CategoryService);

  readonly isExclusiveCategories = input(true);

  protected readonly exclusiveCategories$ = this.categories.exclusiveHomeConnectedCategories$;
  protected readonly sameCategories$ = this.categories.categories$;
}
