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
import { isShortOfPoints, RewardPointsService } from '../../../points/reward-points.service';
import { SettingsService } from '../../../programme/settings.service';
import { AlertService } from '../../../screens/alerts/alert.service';
import { TemplateService } from '../../../screens/template.service';
import type { OfferDetail } from '../../partner.model';
import { OfferUsesService, PriceChanged } from '../offer-uses.service';

/** The button stays disabled this long after a failure, in milliseconds. */
const PAUSE = 1500;

/** Asks for confirmation, spends the points and unlocks the offer. */
@Component({
  selector: 'core-reward-point-offer-burn-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRewardPointOfferBurnModalComponent {
  private readonly alerts = inject(AlertService);
  private readonly definition = inject(SettingsService).definition;
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialog = inject(MatDialogRef);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly templates = inject(TemplateService);
  private readonly uses = inject(OfferUsesService);
  private pause?: ReturnType<typeof setTimeout>;

  protected readonly offer = inject<{ offer: OfferDetail }>(MAT_DIALOG_DATA).offer;
  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });
  /** How long the offer stays unlocked, in the programme's unit; 0 if not configured */
  protected readonly offerVisibilityTime = computed(
    () => this.definition()?.rewardPointsConfig?.offerVisibilityTime ?? 0,
  );
  protected readonly isBurning = signal(false);

  constructor() {
    this.destroyRef.onDestroy(() => clearTimeout(this.pause));
  }

  protected onBurn(): void {
    if (this.isBurning()) return;
    this.isBurning.set(true);
    // Once the request is sent, closing the dialog cancels nothing: the API may have taken the points already.
    this.uses.unlock(this.offer, this.dialog.beforeClosed()).subscribe({
      next: () => {
        this.uses.open(this.offer);
        this.rewardPoints.fetchPoints();
        this.uses.reloadPartner(this.offer.partner_id);
        // Closing the dialog came too late.
        if (this.destroyRef.destroyed) this.alerts.show('ZELBO.reward-point.burn.already_spent');
      },
      error: (failure: unknown) => this.refuse(failure),
      // Also without a value: after a sign-out
      complete: () => this.dialog.close(),
    });
  }

  private refuse(failure: unknown): void {
    if (failure instanceof PriceChanged) {
      this.dialog.close();
      this.alerts.show('ZELBO.reward-point.burn.new_price');
      return;
    }
    this.pause = setTimeout(() => this.isBurning.set(false), PAUSE);
    if (!isShortOfPoints(failure)) {
      this.alerts.error(
        this.uses.isUnclear(this.offer)
          ? 'ZELBO.cart.payment.points_unknown'
          : 'ZELBO.reward-point.burn.generic-error',
      );
      return;
    }
    this.dialog.close();
    this.rewardPoints.fetchPoints(true);
    this.templates.openModal('sorryOfferRewardPointsModal', { data: { offer: this.offer } });
  }
}
