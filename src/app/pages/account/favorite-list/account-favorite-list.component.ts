/*
 * Shows the member's favorite partners as a paged list, with separate views for a failed request
 * and for an empty result. The inherited favorites resource drives the choice through its state
 * and record, and the retry event of the failed view calls its reload method. The store locator
 * follows in all three cases.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultAccountFavoriteListComponent } from '@core/account/account-favorite-list.component';
import { TextDirective } from '@core/editors/text.directive';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { PartnerThumbnailListComponent } from '../../../shared/partner/tile-list/partner-thumbnail-list.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The order of the branches matters: failure is tested first, then a record of length 0. While
 * there is no record yet, its length is undefined and not 0, so the list component is rendered
 * with undefined partners and the empty message does not flash up during loading.
 */
@Component({
  selector: 'app-account-favorite-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    EmptyComponent,
    FailedComponent,
    MakeAWishStoreLocatorComponent,
    PartnerThumbnailListComponent,
    PageLinkDirective,
    TextDirective,
  ],
  template: `
    <app-account-area heading="ZELBO.account.favorites">
      @if (favorites.state() === 'failed') {
        <app-failed (retry)="favorites.reload()" />
      } @else if (favorites.record()?.length === 0) {
        <app-empty heading="ZELBO.favorite.account.no_favorite">
          <a
            class="btn btn-outline"
            routerLink="/partner-catalog"
            coreText="ZELBO.toolbar.catalog"
          ></a>
        </app-empty>
      } @else {
        <app-partner-thumbnail-list
          emptyMessage="ZELBO.favorite.account.no_favorite"
          panelClass="col-6 col-xl-3"
          [pagination]="pagination"
          [partners]="favorites.record()"
        />
      }
      <app-make-a-wish-store-locator />
    </app-account-area>
  `,
})
export class AccountFavoriteListComponent extends DefaultAccountFavoriteListComponent {
  /**
   * Replaces the base value once the base constructor has finished, so code in that constructor
   * would not see it yet. The first page starts at 0 and holds 12 partners.
   */
  protected override readonly pagination = { offset: 0, limit: 12 };
}
