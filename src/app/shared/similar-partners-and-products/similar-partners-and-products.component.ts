/*
 * Shows a mixed list of partners and products, as a swipe row on phones and as a grid on wider
 * screens. Both layouts render the same items template and differ in the context object they pass,
 * whose mode goes on to each tile. Without entries, not even the heading appears.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultSimilarPartnersAndProductsComponent } from '@core/partners/blocks/similar-partners-and-products.component';
import { PartnerThumbnailItemComponent } from '../partner/tile/partner-thumbnail-item.component';
import { ProductThumbnailItemComponent } from '../product/product-thumbnail-item.component';
import { SwipeRowComponent } from '../swipe-row/swipe-row.component';

/**
 * The items template stands outside the conditions so that both layouts can reach it. An entry
 * counts as a product if it has a 'product' key, otherwise its partner is read.
 */
@Component({
  selector: 'app-similar-partners-and-products',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    NgTemplateOutlet,
    PartnerThumbnailItemComponent,
    ProductThumbnailItemComponent,
    SwipeRowComponent,
    TextDirective,
  ],
  template: `
    @if (partnersAndProducts().length) {
      <h2 coreText="ZELBO.home-connected.similar_partners_and_products.title"></h2>
      @if (isPhone()) {
        <app-swipe-row>
          <ng-container [ngTemplateOutlet]="items" [ngTemplateOutletContext]="swiped" />
        </app-swipe-row>
      } @else {
        <div class="grid" role="list">
          <ng-container [ngTemplateOutlet]="items" [ngTemplateOutletContext]="standing" />
        </div>
      }
    }

    <ng-template #items let-mode="mode">
      @for (item of partnersAndProducts(); track $index) {
        @if ('product' in item) {
          <div class="item">
            <app-product-thumbnail-item [product]="item.product" [mode]="mode" />
          </div>
        } @else {
          <div class="item" role="listitem">
            <app-partner-thumbnail-item
              [partner]="item.partner"
              [isLoading]="false"
              [mode]="mode"
              [trackingValue]="trackingValue"
            />
          </div>
        }
      }
    </ng-template>
  `,
  styleUrl: './similar-partners-and-products.component.scss',
})
export class SimilarPartnersAndProductsComponent extends DefaultSimilarPartnersAndProductsComponent {
  /**
   * True at 575px, false at 576px. The observer emits as soon as it is subscribed to, which
   * requireSync relies on: the signal has a boolean from the start and is never undefined.
   */
  protected readonly isPhone = toSignal(
    inject(BreakpointObserver)
      .observe('(width < 576px)')
      .pipe(map(({ matches }) => matches)),
    { requireSync: true },
  );

  /**
   * The template reads the key `mode` by name, and the product tile compares its value with
   * 'card-swiper' to lie flat.
   */
  protected readonly swiped = { mode: 'card-swiper' };
  /**
   * Any mode but 'card-swiper' gives the product tile its upright form.
   */
  protected readonly standing = { mode: 'card' };
}
