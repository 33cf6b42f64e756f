import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TrackingService, type HandOver } from '../consent/tracking.service';
import { TrackingTags } from '../events/tracking.model';
import type { PartnerThumbnail } from '../partners/partner.model';

/** The card above the pin of a partner. */
@Component({
  selector: 'core-partner-popup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerPopupComponent {
  private readonly tracking = inject(TrackingService);

  readonly partner = input<PartnerThumbnail | null>(null);
  /** Names the link to the partner's page. */
  readonly textButton = input('ZELBO.partner.storelocator.cta.showPartner');

  /** What the partner's page reports about the way there. */
  protected readonly trackingValue: HandOver | null = { source: 'store-locator-pin' };

  /** For the link's click, before it is followed. */
  protected goToPartner(): void {
    this.tracking.trackingValues[TrackingTags.Nav_6].next(this.trackingValue);
  }
}
