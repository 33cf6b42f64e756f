/*
 * Asks the API for a mixed list of recommendations and sorts each item into a product or a partner
 * while reading the answer. The answer is kept whole; a computed signal leaves the products out
 * while the shop page is closed.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, of } from 'rxjs';
import { asList, type Reader } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { OpenPagesService } from '../../screens/links/open-pages.service';
import { asFoundProduct } from '../../shop/shop-search.service';
import type { FoundProduct } from '../../shop/shop.model';
import { asPartner } from '../partner-answers';
import type { PartnerThumbnail } from '../partner.model';
import { PartnerService } from '../partner.service';

/**
 * Sent with the request. The shop filter runs afterwards, so with the shop closed fewer can
 * remain: three partners and one product leave three.
 */
const LIMIT = 4;

/**
 * The reader sets exactly one of the two keys, which lets the in operator tell the cases apart.
 */
export type Recommendation = { product: FoundProduct } | { partner: PartnerThumbnail };

/** Products have a title, partners a name. */
const asRecommendation: Reader<Recommendation> = (item) => {
  // The product is tried first, so an item that reads as a product with a title is one even if it
  // also has a name.
  const product = asFoundProduct(item);
  if (product?.title) return { product };
  const partner = asPartner(item);
  // Without either, there is nothing to recommend.
  if (!partner?.name && !partner?.logo) return undefined;
  return { partner: PartnerService.transformPartnerToPartnerThumbnail(partner) };
};

/** Partners and products that the programme recommends to the member. */
@Component({
  selector: 'core-similar-partners-and-products',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSimilarPartnersAndProductsComponent {
  protected readonly trackingValue = { source: 'similar-partners-and-products' };

  private readonly pages = inject(OpenPagesService);
  /** Empty while loading and after a failure */
  private readonly recommended = toSignal(
    inject(ProgrammeApi)
      .get('/:apiKey/user/custom-content/partners-and-products', asList(asRecommendation), {
        params: { limit: LIMIT },
      })
      .pipe(catchError(() => of([]))),
    { initialValue: [] },
  );
  protected readonly partnersAndProducts = computed(() =>
    this.pages.isOpen('/quvo-shop')
      ? this.recommended()
      : this.recommended().filter((item) => 'partner' in item),
  );
}
