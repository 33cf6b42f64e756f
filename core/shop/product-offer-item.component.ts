import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { ScrollService } from '../screens/scroll.service';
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
  private readonly document = inject(DOCUMENT);
  private readonly dynamicPrices = inject(DynamicPriceService);
  private readonly linkTo = injectShopLink();
  private readonly router = inject(Router);
  private readonly scroll = inject(ScrollService);

  readonly offer = input.required<VensaOffer>();
  readonly products = input.required<readonly ProductLink[]>();

  protected readonly product = computed(() => {
    const found = this.dynamicPrices.productOf(this.offer());
    const isOffered = ({ id, external_id }: ProductLink) =>
      String(external_id) === this.offer().productExternalId || id === found?.id;
    return this.products().find(isOffered) ?? found;
  });

  async redirectToProduct(offer: VensaOffer): Promise<void> {
    const product = this.product();
    if (!product) return;
    const picked: PickedOffer = { ...offer, productId: product.id };
    this.dynamicPrices.offer$.next(picked);
    this.dynamicPrices.offers$.next(null);
    const { url } = this.router;
    await this.router.navigate([...this.linkTo('product', product)], {
      state: { offer: picked },
      // The same product with other days has the same URL.
      onSameUrlNavigation: 'reload',
    });
    if (this.router.url !== url) return;
    // No new page opens: the top of this one shows the new day. The pressed button is gone.
    this.scroll.scrollToTop();
    this.document.querySelector<HTMLElement>('main h1')?.focus({ preventScroll: true });
  }
}
