/*
 * Turns the amounts in which a product is sold into choices for a template, recomputed when the
 * list or the current id changes. The current product and those out of stock get null instead of a
 * link.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectShopLink } from './shop-link';
import type { SimilarProduct } from './shop.model';

/** Links to the same product with other amounts */
@Component({
  selector: 'core-similar-products',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSimilarProductsComponent {
  private readonly linkTo = injectShopLink();

  readonly products = input.required<readonly SimilarProduct[]>();
  readonly currentId = input.required<number>();

  protected readonly choices = computed(() =>
    this.products().map((product) => {
      const isCurrent = product.id === this.currentId();
      const isOut = isOutOfStock(product);
      const link = isCurrent || isOut ? null : this.linkTo('product', product);
      return { product, isCurrent, isOut, link };
    }),
  );
  /** For the usage event of the next page */
  protected readonly queryParams = computed(() => ({
    previousSimilarProductId: this.currentId(),
  }));
}

/**
 * Both flags must be exactly true, so a product with a missing or null `is_restocking` still
 * counts as in stock.
 */
const isOutOfStock = ({ is_stock_managed, is_restocking }: SimilarProduct) =>
  is_stock_managed === true && is_restocking === true;
