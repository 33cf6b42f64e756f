import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { DynamicPriceService, type PickedOffer, type VensaOffer } from './dynamic-price.service';
import { injectShopLink } from './shop-link';
import type { ProductLink } from './shop.model';

/** A dated offer. It opens the product with its days and price. */
@Component({
  selector: 'core-product-offer-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductOfferItemComponent {
  private readonly dynamicPrices = inject(DynamicPriceService);
  private readonly linkTo = injectShopLink();
  private readonly router = inject(Router);

  readonly offer = input.required<VensaOffer>();
  readonly products = input.required<readonly ProductLink[]>();

  protected readonly product = computed(() => {
    const found = this.dynamicPrices.productOf(this.offer());
    const isOffered = ({ id, external_id }: ProductLink) =>
      String(external_id) === this.offer().productExternalId || id === found?.id;
    return this.products().find(isOffered) ?? found;
  });

  redirectToProduct(offer: VensaOffer): void {
    const product = this.product();
    if (!product) return;
    const picked: PickedOffer = { ...offer, productId: product.id };
    this.dynamicPrices.offer$.next(picked);
    this.dynamicPrices.offers$.next(null);
    void this.router.navigate([...this.linkTo('product', product)], {
      state: { offer: picked },
      // The same product with other days has the same URL.
      onSameUrlNavigation: 'reload',
    });
  }
}
