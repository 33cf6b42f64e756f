import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, skip } from 'rxjs';
import { DynamicPriceService, offerRows, type VensaOffer } from './dynamic-price.service';
import type { ProductLink } from './shop.model';

/** The dated offers that a search on this page has found. */
@Component({
  selector: 'core-product-offer-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductOfferListComponent {
  /** The products that the offers are for. */
  readonly products = input.required<readonly ProductLink[]>();

  /** Null before the first search, and once an offer has been picked. */
  protected readonly offers = toSignal<VensaOffer[] | null>(
    inject(DynamicPriceService).offers$.pipe(
      // What is there already belongs to another page.
      skip(1),
      map((offers) => offers && offerRows(offers)),
    ),
    { initialValue: null },
  );
}
