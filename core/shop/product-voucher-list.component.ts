import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { FamilyProduct, ProductLink } from './shop.model';

/** The other products of the current product's family */
@Component({
  selector: 'core-product-voucher-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductVoucherListComponent {
  readonly products = input.required<readonly FamilyProduct[]>();
  readonly currentProduct = input.required<ProductLink>();
  /** Looks only at the first products of the family; -1 for all. */
  readonly limit = input(-1);

  protected readonly others = computed(() => {
    const products = this.limit() < 0 ? this.products() : this.products().slice(0, this.limit());
    return products.filter(({ id }) => id !== this.currentProduct().id);
  });
}
