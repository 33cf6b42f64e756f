/*
 * Starts the unlocking of free offers for each partner record it receives, and keeps track of
 * which conditions are unfolded. The codes and unlocked offers are held by `OfferUsesService`, so
 * they outlast a reload of the partner, while the unfolded ids do not.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import type { OfferDetail, PartnerDetail } from '../partner.model';
import { OfferUsesService } from './offer-uses.service';

@Component({
  selector: 'core-partner-offer-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerOfferListComponent {
  private readonly store = inject(Store);
  private readonly uses = inject(OfferUsesService);

  readonly partner = input.required<PartnerDetail>();
  /** Puts a minus sign before the discount */
  readonly displayOffersPrefix = input(true);

  /** Ids of the offers with open conditions. A reloaded partner closes them. */
  private readonly unfolded = linkedSignal<PartnerDetail, readonly number[]>({
    source: this.partner,
    computation: () => [],
  });

  constructor() {
    effect(() => {
      const partner = this.partner();
      // `openFreeOffers` reads and writes the signal of uses. If tracked, the effect would run
      // again after each change of a code or a waiting state. The reload that follows a burn does
      // run it again, but offers already marked as open are skipped.
      untracked(() => this.uses.openFreeOffers(partner));
    });
  }

  protected isUnfolded({ id }: OfferDetail): boolean {
    return this.unfolded().includes(id);
  }

  /** Only opening is tracked. */
  protected toggleConditions(offer: OfferDetail): void {
    const { id } = offer;
    if (this.isUnfolded(offer)) {
      this.unfolded.update((ids) => ids.filter((other) => other !== id));
      return;
    }
    // Builds a new array, because a signal compares by reference and would not report a change
    // made in place.
    this.unfolded.update((ids) => [...ids, id]);
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Nav_legal,
        kValue: id,
        value: { Content_PartnerID: this.partner().id, Content_OfferID: id },
      }),
    );
  }

  /** Translation key of the warning below a code */
  protected codeWarning(offer: OfferDetail): string | null {
    if (this.uses.of(offer).code === undefined) return null;
    // A coupon without this flag can still show a shared code; it gets no warning.
    const isPersonal =
      offer.access_type === 'coupon' && offer.access_need_personal_access_code === true;
    if (isPersonal) return 'ZELBO.partner.partner_detail.offer.code_disappears';
    return offer.access_type === 'url'
      ? 'ZELBO.partner.partner_detail.offer.generic_code_no_sharing'
      : null;
  }
}
