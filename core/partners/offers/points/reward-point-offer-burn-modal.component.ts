import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import type { ApiAnswer } from '../../../api/api-answer';
import { SendTrack } from '../../../events/tracking.actions';
import { TrackingTags } from '../../../events/tracking.model';
import { RewardPointsService } from '../../../opt-ins/reward-points.service';
import { SettingsService } from '../../../programme/settings.service';
import { AlertService } from '../../../screens/alerts/alert.service';
import { TemplateService } from '../../../screens/template.service';

import type { OfferDetail } from '../../partner.model';
import { OfferUsesService } from '../offer-uses.service';

const TOO_FEW_POINTS = 'user.rewardpoints.burn.not_enought_points';
/** How long after a failure the next try has to wait, in milliseconds */
const PAUSE = 1500;

/** Asks the member to confirm that an offer may cost its points, and opens it. */
@Component({
  selector: 'core-reward-point-offer-burn-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRewardPointOfferBurnModalComponent {
  private readonly alerts = inject(AlertService);
  private readonly definition = inject(SettingsService).definition;
  private readonly dialog = inject(MatDialogRef);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);
  private readonly uses = inject(OfferUsesService);
  private pause?: ReturnType<typeof setTimeout>;

  protected readonly offer = inject<{ offer: OfferDetail }>(MAT_DIALOG_DATA).offer;
  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });
  /** How long the offer stays open, as the programme counts it; 0 where it says nothing */
  protected readonly offerVisibilityTime = computed(
    () => this.definition()?.rewardPointsConfig?.offerVisibilityTime ?? 0,
  );
  protected readonly isBurning = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pause));
  }

  protected onBurn(): void {
    if (this.isBurning()) return;
    this.isBurning.set(true);
    const { id, partner_id, reward_points_needed } = this.offer;
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Reward_2,
        kValue: partner_id,
        value: {
          Content_PartnerID: partner_id,
          Content_OfferID: id,
          PointsBurned: reward_points_needed,
        },
      }),
    );
    // Points that are being taken are taken, even if the member closes the dialog meanwhile.
    this.rewardPoints.burnOfferPoints(this.offer).subscribe({
      next: () => {
        this.dialog.close();
        this.uses.open(this.offer);
        this.rewardPoints.fetchPoints();
        this.uses.reloadPartner(partner_id);
      },
      error: ({ error }: { error?: ApiAnswer | null }) => this.refuse(error?.message_code),
    });
  }

  private refuse(reason: string | undefined): void {
    this.pause = setTimeout(() => this.isBurning.set(false), PAUSE);
    if (reason !== TOO_FEW_POINTS) {
      this.alerts.show({ error: 'ZELBO.reward-point.burn.generic-error' });
      return;
    }
    this.dialog.close();
    this.rewardPoints.fetchPoints(true);
    this.templates.openModal('sorryOfferRewardPointsModal', { data: { offer: this.offer } });
  }
}
