/*
 * Supplies the look of a partner list: its imports let the template use tiles, a swipe row, a
 * loader, a failure notice and pagination. The partners, the paging and the loading are handled by
 * DefaultPartnerThumbnailListComponent, whose inputs and outputs this component inherits.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerThumbnailListComponent } from '@core/partners/tiles/partner-thumbnail-list.component';
import { DefaultPaginationComponent } from '@core/screens/pagination/pagination.component';
import { LoaderComponent } from '../../loader/loader.component';
import { FailedComponent } from '../../states/failed.component';
import { SwipeRowComponent } from '../../swipe-row/swipe-row.component';
import { PartnerPaginationComponent } from '../pagination/partner-pagination.component';
import { PartnerThumbnailItemComponent } from '../tile/partner-thumbnail-item.component';

/** `<app-partner-thumbnail-list [partners]="…" [pagination]="…" panelClass="col-6 col-xl-3" />` */
@Component({
  selector: 'app-partner-thumbnail-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DefaultPaginationComponent,
    FailedComponent,
    TextDirective,
    LoaderComponent,
    NgTemplateOutlet,
    PartnerPaginationComponent,
    PartnerThumbnailItemComponent,
    SwipeRowComponent,
    TranslatePipe,
  ],
  templateUrl: './partner-thumbnail-list.component.html',
  styleUrl: './partner-thumbnail-list.component.scss',
})
export class PartnerThumbnailListComponent extends DefaultPartnerThumbnailListComponent {
  /**
   * Redeclares the inherited input to give it another default. A parent's value replaces the whole
   * string: "col-6 col-xl-3" leaves no trace of "col-4".
   */
  override readonly panelClass = input('col-4');
}
