import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RewardPointsService } from './reward-points.service';

/** The member's balance in small. It leads to where the points come from. */
@Component({
  selector: 'core-reward-point-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRewardPointDetailComponent {
  protected readonly points = toSignal(inject(RewardPointsService).points$, { requireSync: true });
  /** How the number counts up: `duration` in seconds. */
  protected readonly countUpOptions = { useGrouping: false, duration: 2.5 };
  protected readonly historyPath = '/account/point-historic';
}
