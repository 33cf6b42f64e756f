import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectShopLink } from './shop-link';
import type { FamilyProduct, ProductLink } from './shop.model';

/** Another product of the family, on the page of `previousProduct`. */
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
  /** Tells the next page where its visitor comes from. */
  protected readonly queryParams = computed(() => ({
    previousProductId: this.previousProduct().id,
  }));
}
