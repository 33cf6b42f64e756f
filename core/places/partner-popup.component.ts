import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { opensNewTab } from '../addresses/text-link';
import { TrackingService, type HandOver } from '../consent/tracking.service';
import { TrackingTags } from '../events/tracking.model';
import type { PartnerThumbnail } from '../partners/partner.model';

/** The card that opens above a partner's pin. */
@Component({
  selector: 'core-partner-popup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerPopupComponent {
  private readonly tracking = inject(TrackingService);

  readonly partner = input<PartnerThumbnail | null>(null);
  /** Text of the link to the partner's page */
  readonly textButton = input('ZELBO.partner.storelocator.cta.showPartner');

  /** Source of the visit, for the event of the partner's page */
  protected readonly trackingValue: HandOver | null = { source: 'store-locator-pin' };

  /** Click handler of the link. Also clears the value of an earlier click whose page never opened. */
  protected goToPartner(event: MouseEvent): void {
    if (opensNewTab(event)) return;
    this.tracking.trackingValues[TrackingTags.Nav_6].next(this.trackingValue);
  }
}
