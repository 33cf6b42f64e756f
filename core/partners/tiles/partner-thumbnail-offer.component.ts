import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  type Signal,
} from '@angular/core';
import type { Offer, OfferDetail, OfferThumbnail, ProgramTag } from '../partner.model';
import { PartnerService } from '../partner.service';

/** The fields that the three kinds of offer records share */
export type OfferHeadline = Pick<
  OfferThumbnail,
  'value' | 'has_fixed_value' | 'discount_type' | 'discount_measure' | 'should_show_end_date'
> & { end?: string | null };

/** Ignores empty values: the last record stays. */
const keepLast = <Item>(given: Signal<Item | null | undefined>) =>
  linkedSignal<Item | null | undefined, Item | null>({
    source: given,
    computation: (item, before) => item ?? before?.value ?? null,
  });

const headlineOf = (offer: Offer): OfferHeadline => ({
  value: offer.value,
  has_fixed_value: offer.hasFixedValue,
  discount_type: offer.discountType,
  discount_measure: offer.discountMeasure,
  should_show_end_date: offer.shouldShowEndDate,
  end: PartnerService.getEndDateOffer(offer),
});

/** The badge of an offer: its discount or gift, and its end date. */
@Component({
  selector: 'core-thumbnail-partner-offer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerThumbnailOfferComponent {
  /** Display mode of the host, for styles */
  readonly mode = input<string>();
  /** Puts a minus sign before the value */
  readonly displayPrefix = input(true);
  /** Tags of the partner. Tiles show the first two. */
  readonly tags = input<readonly ProgramTag[] | null>();

  // Hosts set one of these three.
  readonly offerThumbnail = input<OfferThumbnail | null>();
  readonly offer = input<Offer | null>();
  readonly partnerDetailOffer = input<OfferDetail | null>();

  protected readonly thumbnail = keepLast(this.offerThumbnail);
  private readonly listed = keepLast(this.offer);
  private readonly detail = keepLast(this.partnerDetailOffer);

  protected readonly headline = computed<OfferHeadline | null>(() => {
    const listed = this.listed();
    return this.thumbnail() ?? (listed ? headlineOf(listed) : this.detail());
  });
  protected readonly hasValue = computed(() => (this.headline()?.value ?? '') !== '');
  protected readonly shownTags = computed(() =>
    this.thumbnail() ? (this.tags() ?? []).slice(0, 2) : [],
  );
}
