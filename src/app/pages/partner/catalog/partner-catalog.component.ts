/*
 * Gives the partner catalogue its template, styles and page size, and leaves the rest to
 * DefaultPartnerCatalogComponent. The one decision made here is how many partners make up a page,
 * which depends on the device at the moment the component is created.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ResponsiveService } from '@core/device/responsive.service';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerCatalogComponent } from '@core/partners/catalogue/partner-catalog.component';
import { IconComponent } from '@core/screens/icon.component';
import { RemoveFirstPTagPipe } from '@core/texts/text.pipes';
import { BreadcrumbComponent } from '../../../layout/breadcrumb/breadcrumb.component';
import { ChipComponent } from '../../../shared/chip/chip.component';
import { ChipsComponent } from '../../../shared/chip/chips.component';
import { NavigationBackComponent } from '../../../shared/navigation-back/navigation-back.component';
import { CategoryBannerComponent } from '../../../shared/partner/category-banner/category-banner.component';
import { PartnerFilterComponent } from '../../../shared/partner/filter/partner-filter.component';
import { PartnerThumbnailListComponent } from '../../../shared/partner/tile-list/partner-thumbnail-list.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The limit has to divide by the tiles per row: 16 gives eight full rows of two, 15 gives five
 * full rows of three, while 15 on a phone would leave one tile alone in an eighth row. Change it
 * together with the tile layout. It is read once per instance, so turning or resizing the screen
 * later doesn't alter it, and base constructor code runs before it is set.
 */
@Component({
  selector: 'app-partner-catalog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BreadcrumbComponent,
    CategoryBannerComponent,
    ChipComponent,
    ChipsComponent,
    FailedComponent,
    IconComponent,
    NavigationBackComponent,
    PartnerFilterComponent,
    PartnerThumbnailListComponent,
    RemoveFirstPTagPipe,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './partner-catalog.component.html',
  styleUrl: './partner-catalog.component.scss',
})
export class PartnerCatalogComponent extends DefaultPartnerCatalogComponent {
  /** Fills the last row: two tiles per row on phones, three elsewhere. */
  protected override readonly limit = inject(ResponsiveService).isMobile() ? 16 : 15;
}
