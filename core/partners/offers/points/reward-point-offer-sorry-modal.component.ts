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
  protected readonly points = toSignal(inject(RewardPointsService).points$, { requireSync: true });
}
