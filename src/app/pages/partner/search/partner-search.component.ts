/*
 * Shows the results of a partner search in one of three states taken from
 * DefaultPartnerSearchComponent: failed, nothing searched yet, or a list of partners. The heading
 * and the wish block stand outside that choice and remain in each state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerSearchComponent } from '@core/partners/search/partner-search.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { PartnerThumbnailListComponent } from '../../../shared/partner/tile-list/partner-thumbnail-list.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The order of the branches matters: a failure wins over an empty search, so the retry is not
 * hidden by the invitation. Loading is no branch of its own; it only sets aria-busy, which leaves
 * the list in place instead of removing it.
 */
@Component({
  selector: 'app-partner-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FailedComponent,
    MakeAWishStoreLocatorComponent,
    PartnerThumbnailListComponent,
    TextDirective,
  ],
  template: `
    <div class="page" [attr.aria-busy]="isLoading()">
      <h1 coreText="ZELBO.search_result.title"></h1>
      @if (hasFailed()) {
        <app-failed (retry)="retry()" />
      } @else if (hasNoSearch()) {
        <p coreText="ZELBO.search_result.invite"></p>
      } @else {
        <app-partner-thumbnail-list
          panelClass="col-6 col-xl-3"
          [pagination]="pagination"
          [partners]="partners()"
        />
      }
      <app-make-a-wish-store-locator />
    </div>
  `,
  styles: `
    app-partner-thumbnail-list {
      transition: opacity var(--calm) var(--ease);
    }

    // Old results stay while a search runs.
    [aria-busy='true'] app-partner-thumbnail-list {
      opacity: 0.45;
      transition-delay: 150ms;
    }
  `,
})
export class PartnerSearchComponent extends DefaultPartnerSearchComponent {}
