import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, skip } from 'rxjs';
import {
  DynamicPriceService,
  offerDays,
  offerRows,
  type VensaOffer,
} from './dynamic-price.service';
import type { ProductLink } from './shop.model';

/** Dated offers found by a search on this page */
@Component({
  selector: 'core-product-offer-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductOfferListComponent {
  readonly products = input.required<readonly ProductLink[]>();

  /** Null before the first search and after an offer was picked */
  protected readonly offers = toSignal<VensaOffer[] | null>(
    inject(DynamicPriceService).offers$.pipe(
      // The current value belongs to the previous page.
      skip(1),
      map((offers) => offers && offerRows(offers)),
    ),
    { initialValue: null },
  );
  /** Empty if the offers are for different days */
  protected readonly visitDays = computed(() => {
    const days = new Set(this.offers()?.map(offerDays));
    return days.size === 1 ? [...days][0] : '';
  });
}
