import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Placeholder for the price of an article. A client's subclass brings the view. */
@Component({
  selector: 'core-product-price',
  template: '<p>price works!</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductPriceComponent {}
