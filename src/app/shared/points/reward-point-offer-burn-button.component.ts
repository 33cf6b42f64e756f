/*
 * Shows how many points an offer needs on a button, and leaves the click to `onBurnPointsClick()`
 * of the base class.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultRewardPointOfferBurnButtonComponent } from '@core/partners/offers/points/reward-point-offer-burn-button.component';

/**
 * The button has no classes or styles of its own, so its look depends wholly on the string the
 * parent must pass as `look`.
 */
@Component({
  selector: 'app-reward-point-offer-burn-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TextDirective],
  template: `
    <button type="button" [class]="look()" (click)="onBurnPointsClick()">
      <span
        coreText="ZELBO.reward-point.burn.open"
        [params]="{ points: offer().reward_points_needed }"
      ></span>
    </button>
  `,
})
export class RewardPointOfferBurnButtonComponent extends DefaultRewardPointOfferBurnButtonComponent {
  /** Classes of the button */
  readonly look = input.required<string>();
}
