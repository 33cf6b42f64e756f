import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RewardPointsService } from '../../../points/reward-points.service';

/** Tells the member that an offer costs more points than there are. */
@Component({
  selector: 'core-reward-point-offer-sorry-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRewardPointOfferSorryModalComponent {
  protected readonly points = toSignal(inject(RewardPointsService).points$, { requireSync: true });
}
