import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultStoreLocatorListComponent } from '@core/places/store-locator-list.component';
import { IconComponent } from '@core/screens/icon.component';
import { BreadcrumbComponent } from '../../../layout/breadcrumb/breadcrumb.component';
import { CitySearchBarComponent } from '../../../shared/city-search-bar/city-search-bar.component';
import { PartnerThumbnailListComponent } from '../../../shared/partner/tile-list/partner-thumbnail-list.component';
import { MapPreviewComponent } from '../../../shared/place/map-preview.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * Because of that block, this component and what it alone imports load only when the locator is
 * needed. A use outside the block would pull them into the bundle of the list page.
 */
@Component({
  selector: 'app-store-locator-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BreadcrumbComponent,
    CitySearchBarComponent,
    FailedComponent,
    IconComponent,
    MapPreviewComponent,
    PartnerThumbnailListComponent,
    PageLinkDirective,
    TextDirective,
  ],
  templateUrl: './store-locator-list.component.html',
  styleUrl: './store-locator-list.component.scss',
})
export class StoreLocatorListComponent extends DefaultStoreLocatorListComponent {
  /**
   * Starts at the first partner with twenty per page, the same numbers as in PartnerListComponent
   * but a separate object, so a change there doesn't carry over.
   */
  protected override readonly pagination = { offset: 0, limit: 20 };
}
