/*
 * Shows one product family whose price depends on the day, with a date filter and the offers
 * found. It loads nothing in its class: the parent hands in both the family and the record of
 * found products. The styles set a heading row whose picture scales with the screen: with a root
 * size of 16px it is 75px wide on a 300px screen, 80px at 400px and stops at 128px on wide ones.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import type { PageRecord } from '@core/screens/page-record';
import { ResultsDirective } from '@core/screens/results.directive';
import type { Family, FoundProduct } from '@core/shop/shop.model';
import { BadgeComponent } from '../../../shared/badge/badge.component';
import { FamilyFilterDynamicPriceComponent } from '../../../shared/family/family-filter-dynamic-price.component';
import { OpenStatePipe } from '../../../shared/family/open-state.pipe';
import { PictureComponent } from '../../../shared/picture/picture.component';
import { ProductOfferListComponent } from '../../../shared/product/product-offer-list.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/** A family with prices by day: the member searches for dates and picks an offer. */
@Component({
  selector: 'app-product-list-dynamic-price',
  imports: [
    BadgeComponent,
    FailedComponent,
    FamilyFilterDynamicPriceComponent,
    OpenStatePipe,
    PictureComponent,
    ProductOfferListComponent,
    ResultsDirective,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-list-dynamic-price.component.html',
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4);
      align-items: center;
      margin-bottom: var(--space-6);

      > div {
        flex: 1 1 10rem;
        min-width: 0;
      }
    }

    app-picture {
      flex: none;
      width: clamp(min(5rem, 25vw), 20vw, 8rem);
      border-radius: var(--radius-md);
      aspect-ratio: 1;
    }

    h1 {
      margin-bottom: var(--space-2);
    }

    h2 {
      margin-bottom: var(--space-2);
    }
  `,
})
export class ProductListDynamicPriceComponent {
  /**
   * Required, so a parent that leaves it out doesn't compile, and reading it in the constructor
   * throws because it isn't set yet.
   */
  readonly family = input.required<Family>();
  /**
   * Takes the whole record and not just the array, so the products stay wrapped in the object the
   * parent passes.
   */
  readonly products = input.required<PageRecord<readonly FoundProduct[]>>();
}
