import { HttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';
import type { FoundProduct } from '../../shop/shop.model';
import type { Partner, PartnerThumbnail } from '../partner.model';
import { PartnerService } from '../partner.service';

const LIMIT = 4;

export type Recommendation = { product: FoundProduct } | { partner: PartnerThumbnail };

/** What the programme recommends to this member: partners and products by turns. */
@Component({
  selector: 'core-similar-partners-and-products',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSimilarPartnersAndProductsComponent {
  protected readonly trackingValue = { source: 'similar-partners-and-products' };

  /** Empty until they are there, and for good when they cannot be had. */
  protected readonly partnersAndProducts = toSignal(
    inject(HttpClient)
      .get<(FoundProduct | Partner)[]>('/:apiKey/user/custom-content/partners-and-products', {
        params: { limit: LIMIT },
      })
      .pipe(
        map((items) => items.map(recommendation)),
        catchError(() => of([])),
      ),
    { initialValue: [] },
  );
}

/** Products have a title, partners a name. */
const recommendation = (item: FoundProduct | Partner): Recommendation =>
  'title' in item && item.title
    ? { product: item }
    : { partner: PartnerService.transformPartnerToPartnerThumbnail(item as Partner) };
