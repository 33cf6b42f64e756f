import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectShopLink } from './shop-link';
import { VENSA_RETAILER, type FoundProduct } from './shop.model';

/** A product of the main shop, which leads to its page. */
@Component({
  selector: 'core-product-thumbnail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductThumbnailItemComponent {
  private readonly linkTo = injectShopLink();

  readonly product = input.required<FoundProduct>();
  /** "card-swiper" lies down, to stand in a row that can be pushed. */
  readonly mode = input('card');

  protected readonly routerLinkParameters = computed(() => this.linkTo('product', this.product()));
  protected readonly isOutOfStock = computed(() => this.product().is_restocking === true);
  /** Arrives by mail, at once. */
  protected readonly isInstantDispatch = computed(() => {
    const { is_eticket, retailer_code } = this.product();
    return is_eticket === true && !this.isOutOfStock() && retailer_code !== VENSA_RETAILER;
  });
}
