import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RewardPointsService } from '../../../points/reward-points.service';

/** Shown if the member has too few points for an offer. */
@Component({
  selector: 'core-reward-point-offer-sorry-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRewardPointOfferSorryModalComponent {
  private readonly rewardPoints = inject(RewardPointsService);
  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });

  constructor() {
    // The member may have got more points since, such as in another tab.
    this.rewardPoints.fetchPoints(true);
  }
}
