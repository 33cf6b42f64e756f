/*
 * Shows either a store locator or a plain list of partners, as the inherited isStoreLocatorList
 * decides. The plain list keeps its tiles area while data loads: without a record the title is a
 * skeleton and the partners input is undefined. A failed load replaces title and tiles with a
 * retry that reloads the list.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultPartnerListComponent } from '@core/partners/lists/partner-list.component';
import { titleCase } from '@core/texts/text';
import { CategoryBannerComponent } from '../../../shared/partner/category-banner/category-banner.component';
import { PartnerThumbnailListComponent } from '../../../shared/partner/tile-list/partner-thumbnail-list.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { StoreLocatorListComponent } from './store-locator-list.component';

@Component({
  selector: 'app-partner-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CategoryBannerComponent,
    FailedComponent,
    PartnerThumbnailListComponent,
    StoreLocatorListComponent,
  ],
  template: `
    @if (isStoreLocatorList) {
      @defer (on immediate) {
        <app-store-locator-list />
      }
    } @else {
      <app-category-banner [category]="owner.category() ?? undefined" />
      <div class="page">
        @if (list.state() === 'failed') {
          <app-failed (retry)="list.reload()" />
        } @else {
          @if (list.record(); as list) {
            <h1>{{ titleCase(list.title) }}</h1>
          } @else {
            <div class="skeleton title" aria-hidden="true"></div>
          }
          <app-partner-thumbnail-list
            panelClass="col-6 col-xl-3"
            [pagination]="pagination"
            [partners]="list.record()?.partners"
          />
        }
      </div>
    }
  `,
  styles: `
    h1 {
      text-align: center;
    }

    .title {
      width: min(100%, 18rem);
      height: calc(var(--text-2xl) * 1.15);
      margin: 0 auto var(--space-4);
    }
  `,
})
export class PartnerListComponent extends DefaultPartnerListComponent {
  /**
   * A template sees class members only, so the imported function needs this field.
   */
  protected readonly titleCase = titleCase;
  /**
   * Twenty tiles fill rows of two as well as rows of four.
   */
  protected override readonly pagination = { offset: 0, limit: 20 };
}
