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

/** What the badge reads of an offer, whichever of its three records it is given. */
export type OfferHeadline = Pick<
  OfferThumbnail,
  'value' | 'has_fixed_value' | 'discount_type' | 'discount_measure' | 'should_show_end_date'
> & { end?: string | null };

/** A host that has nothing more to give leaves what was shown before. */
const lastGiven = <Item>(given: Signal<Item | null | undefined>) =>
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

/** What an offer comes to, in a few large signs. */
@Component({
  selector: 'core-thumbnail-partner-offer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerThumbnailOfferComponent {
  /** The look of whatever holds the badge */
  readonly mode = input<string>();
  /** Puts a minus before the value */
  readonly displayPrefix = input(true);
  /** Of the partner; the badge of a tile shows two of them. */
  readonly tags = input<readonly ProgramTag[] | null>();

  // One of these: an offer from a tile, from a listed partner, or from a partner's page
  readonly offerThumbnail = input<OfferThumbnail | null>();
  readonly offer = input<Offer | null>();
  readonly partnerDetailOffer = input<OfferDetail | null>();

  protected readonly thumbnail = lastGiven(this.offerThumbnail);
  private readonly listed = lastGiven(this.offer);
  private readonly detail = lastGiven(this.partnerDetailOffer);

  protected readonly headline = computed<OfferHeadline | null>(() => {
    const listed = this.listed();
    return this.thumbnail() ?? (listed ? headlineOf(listed) : this.detail());
  });
  protected readonly shownTags = computed(() =>
    this.thumbnail() ? (this.tags() ?? []).slice(0, 2) : [],
  );
}
