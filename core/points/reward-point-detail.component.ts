/*
 * Offers the balance as a signal, with the options for counting it up and the path of the history.
 * It requests nothing itself: the balance is null until RewardPointsService has read one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RewardPointsService } from './reward-points.service';

/** The balance, with a link to the history. */
@Component({
  selector: 'core-reward-point-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRewardPointDetailComponent {
  protected readonly points = toSignal(inject(RewardPointsService).points$, { requireSync: true });
  /** `duration` in seconds */
  protected readonly countUpOptions = { useGrouping: false, duration: 2.5 };
  protected readonly historyPath = '/account/point-historic';
}
