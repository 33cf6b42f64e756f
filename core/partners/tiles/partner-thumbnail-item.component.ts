import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { opensBeside } from '../../addresses/text-link';
import { TrackingService, type HandOver } from '../../consent/tracking.service';
import { TrackingTags } from '../../events/tracking.model';
import { injectSignedIn } from '../../session/sign-in-rules';
import type { PartnerThumbnail } from '../partner.model';

/** Which face a tile has. "slider" looks like "card". */
export type TileMode = 'card' | 'slider' | 'list' | 'pic' | 'card-swiper';

export type TileLink = string | readonly (string | number)[];

/** A partner in a list. It leads to the partner's page; without a partner it holds the place of one. */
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
  /** Leads there instead of to the partner's page. */
  readonly linkOverride = input<TileLink | null>();
  readonly displayName = input(true);
  readonly displayShortDescription = input(true);
  readonly displayCta = input(true);
  readonly displayToggleFavorite = input(true);
  readonly isLoading = input(true);
  /** What the partner's page reports about the way there. */
  readonly trackingValue = input<HandOver | null>();

  readonly mouseEnterPartner = output<PartnerThumbnail | null | undefined>();
  readonly mouseLeavePartner = output<PartnerThumbnail | null | undefined>();

  /** Null where a press has no use. */
  readonly link = computed(() => {
    const override = this.linkOverride();
    if (override) return typeof override === 'string' ? [override] : [...override];
    const slug = this.partner()?.slug;
    return slug ? ['/partner-detail', slug] : null;
  });

  /** Without a partner, the tile holds the place of one that is on its way. */
  readonly isWaiting = computed(() => this.isLoading() || !this.partner());

  /** Visitors get no more to read under the pointer. Until it is known who is there, everybody does. */
  readonly disabledHover = computed(() => this.signedIn() === false);

  /**
   * For the link's click, before it is followed. It replaces what an earlier click has left for a page
   * that never opened.
   */
  goToPartner(event: MouseEvent): void {
    if (opensBeside(event)) return;
    const value = this.linkOverride() ? null : this.trackingValue();
    this.tracking.trackingValues[TrackingTags.Nav_6].next(value ?? null);
  }
}
