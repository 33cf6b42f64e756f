/*
 * Handles the click that starts spending points on an offer. A preview marks the offer as open at
 * once. Otherwise the click is tracked, the balance is checked, and the result picks the dialog:
 * one to burn the points or one to say sorry. No points are spent here.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { SendTrack } from '../../../events/tracking.actions';
import { TrackingTags } from '../../../events/tracking.model';
import { RewardPointsService } from '../../../points/reward-points.service';
import { TemplateService } from '../../../screens/template.service';
import type { OfferDetail } from '../../partner.model';
import { OfferUsesService } from '../offer-uses.service';

/** Opens the dialog that spends reward points on an offer. */
@Component({
  selector: 'core-reward-point-offer-burn-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRewardPointOfferBurnButtonComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);
  private readonly uses = inject(OfferUsesService);

  readonly offer = input.required<OfferDetail>();

  /**
   * `requireSync` makes `toSignal` throw if `points$` has no value at the moment of subscription.
   */
  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });

  private isOpening = false;

  protected async onBurnPointsClick(): Promise<void> {
    // Read once, so the tracking and the dialog concern the clicked offer even if the input
    // changes during the wait.
    const offer = this.offer();
    // Previews unlock the offer without spending points.
    if (offer.isForPreview || this.uses.isPreview()) {
      this.uses.open(offer);
      return;
    }
    if (this.isOpening) return;

    // An absent price counts as 0, both for the tracker and for the check.
    const needed = offer.reward_points_needed ?? 0;
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Reward_1,
        kValue: offer.partner_id,
        value: {
          Content_PartnerID: offer.partner_id,
          Content_OfferID: offer.id,
          PointsToBurn: needed,
          UserPointsBalance: this.points()?.value,
        },
      }),
    );
    // Set before the wait, so that a double click does not open two dialogs.
    this.isOpening = true;
    const isEnough = await this.rewardPoints.coversNow(needed);
    this.isOpening = false;
    // The member may have left during the check; the dialog would then open over another page.
    if (this.destroyRef.destroyed) return;
    this.templates.openModal(
      isEnough ? 'burnOfferRewardPointsModal' : 'sorryOfferRewardPointsModal',
      {
        data: { offer },
        panelClass: 'offer_burn_button_modal',
      },
    );
  }
}
