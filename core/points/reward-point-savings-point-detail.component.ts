import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '../editors/text.directive';

/** A number of reward points with its label. The host gives the classes of both. */
@Component({
  selector: 'core-reward-point-savings-reward-point-detail',
  imports: [TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <span [class]="labelClass()" coreText="ZELBO.reward-point.detail.name"></span>
    <span [class]="valueClass()">{{ rewardPoints() }}</span>
  `,
})
export class DefaultRewardPointSavingsPointDetailComponent {
  readonly rewardPoints = input<number | null>();
  readonly labelClass = input('');
  readonly valueClass = input('');
}
