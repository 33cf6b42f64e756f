import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { opensNewTab } from '../../addresses/text-link';
import { TrackingService, type HandOver } from '../../consent/tracking.service';
import { TrackingTags } from '../../events/tracking.model';
import { injectSignedIn } from '../../session/sign-in-rules';
import type { PartnerThumbnail } from '../partner.model';

/** "slider" looks like "card". */
export type TileMode = 'card' | 'slider' | 'list' | 'pic' | 'card-swiper';

export type TileLink = string | readonly (string | number)[];

/** A partner in a list, linked to its page. A placeholder without a partner. */
@Component({
  selector: 'core-partner-thumbnail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerThumbnailItemComponent {
  private readonly tracking = inject(TrackingService);
  private readonly signedIn = injectSignedIn();

  readonly partner = input<PartnerThumbnail | null>();
  readonly mode = input<TileMode>('card');
  /** Replaces the link to the partner page. */
  readonly linkOverride = input<TileLink | null>();
  readonly displayName = input(true);
  readonly displayShortDescription = input(true);
  readonly displayCta = input(true);
  readonly displayToggleFavorite = input(true);
  readonly isLoading = input(true);
  /** Sent by the partner page with its visit event */
  readonly trackingValue = input<HandOver | null>();

  readonly mouseEnterPartner = output<PartnerThumbnail | null | undefined>();
  readonly mouseLeavePartner = output<PartnerThumbnail | null | undefined>();

  /** Null for a placeholder */
  readonly link = computed(() => {
    const override = this.linkOverride();
    if (override) return typeof override === 'string' ? [override] : [...override];
    const slug = this.partner()?.slug;
    return slug ? ['/partner-detail', slug] : null;
  });

  readonly isWaiting = computed(() => this.isLoading() || !this.partner());

  /** Only members and previews get the effect. It stays on until the sign-in check has finished. */
  readonly disabledHover = computed(() => this.signedIn() === false);

  /** Click handler of the link. Also clears the value of an earlier click whose page never opened. */
  goToPartner(event: MouseEvent): void {
    if (opensNewTab(event)) return;
    const value = this.linkOverride() ? null : this.trackingValue();
    this.tracking.trackingValues[TrackingTags.Nav_6].next(value ?? null);
  }
}
