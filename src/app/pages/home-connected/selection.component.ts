/*
 * Shows the partner list of type 'month' as pictures under a title, with the call to action, name,
 * description and favourite toggle added at size 'xl'.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ResponsiveService } from '@core/device/responsive.service';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultSelectionComponent } from '@core/partners/blocks/selection.component';
import { PartnerThumbnailListComponent } from '../../shared/partner/tile-list/partner-thumbnail-list.component';

@Component({
  selector: 'app-home-connected-selection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PartnerThumbnailListComponent, TextDirective],
  template: `
    <h2 coreText="ZELBO.home-connected.selection.title"></h2>
    @if (size(); as size) {
      @let isWide = size === 'xl';
      <app-partner-thumbnail-list
        type="month"
        mode="pic"
        panelClass="monthoffer_partner"
        [displayCta]="isWide"
        [displayName]="isWide"
        [displayShortDescription]="isWide"
        [displayToggleFavorite]="isWide"
        [trackingValue]="trackingValue"
      />
    }
  `,
})
export class SelectionComponent extends DefaultSelectionComponent {
  /**
   * Undefined until the service first emits, which holds the list back while the title already
   * shows. Any size other than 'xl' makes isWide false, so the four display options switch
   * together.
   */
  protected readonly size = toSignal(inject(ResponsiveService).getResponsiveSize());
}
