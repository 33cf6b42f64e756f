/*
 * Derives the link and the stock and delivery flags of a tile from one found product. The values
 * are computed signals, so they follow the input when a tile is given another product.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectShopLink } from './shop-link';
import { VENSA_RETAILER, type FoundProduct } from './shop.model';

/** A tile that links to a product */
@Component({
  selector: 'core-product-thumbnail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductThumbnailItemComponent {
  private readonly linkTo = injectShopLink();

  readonly product = input.required<FoundProduct>();
  /** "card-swiper": horizontal, for rows that can be swiped */
  readonly mode = input('card');

  protected readonly routerLinkParameters = computed(() => this.linkTo('product', this.product()));
  protected readonly isOutOfStock = computed(() => this.product().is_restocking === true);
  /** Delivered immediately by e-mail */
  protected readonly isInstantDispatch = computed(() => {
    const { is_eticket, retailer_code } = this.product();
    // An article from VENSA_RETAILER does not count as instant even with an e-ticket, and a
    // missing is_eticket counts as no.
    return is_eticket === true && !this.isOutOfStock() && retailer_code !== VENSA_RETAILER;
  });
}
