import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectShopLink } from './shop-link';
import type { FamilyProduct, ProductLink } from './shop.model';

/** Links from the page of `previousProduct` to another product of the family. */
@Component({
  selector: 'core-product-voucher-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductVoucherItemComponent {
  private readonly linkTo = injectShopLink();

  readonly product = input.required<FamilyProduct>();
  readonly previousProduct = input.required<ProductLink>();

  protected readonly link = computed(() => this.linkTo('product', this.product()));
  /** For the usage event of the next page */
  protected readonly queryParams = computed(() => ({
    previousProductId: this.previousProduct().id,
  }));
}
