/*
 * Translates the checkout's step numbers into positions in the row of steps on screen. The numbers
 * are identifiers, not places: step 4 comes second. The list of steps is worked out first and the
 * current place is searched in it, so both stay in agreement when the personalization step is left
 * out.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { DefaultCartStepperComponent } from '@core/cart/cart-stepper.component';
import { ResponsiveService } from '@core/device/responsive.service';
import { StepsComponent } from '../../steps/steps.component';

/** In display order */
const STEPS = [
  { step: 0, key: 'ZELBO.cart.stepper.detail' },
  { step: 4, key: 'ZELBO.cart.stepper.personalization' },
  { step: 1, key: 'ZELBO.cart.stepper.delivery' },
  { step: 2, key: 'ZELBO.cart.stepper.summary' },
  { step: 3, key: 'ZELBO.cart.stepper.payment' },
];

/** Shown on wide screens only */
@Component({
  selector: 'app-cart-stepper',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepsComponent],
  template: `
    @if (size() === 'xl') {
      <app-steps [steps]="steps()" [current]="place()" />
    }
  `,
})
export class CartStepperComponent extends DefaultCartStepperComponent {
  protected readonly size = inject(ResponsiveService).size;

  /**
   * Step 4 appears only for carts with a dynamic price.
   */
  protected readonly steps = computed(() =>
    this.hasDynamicPrice() ? STEPS : STEPS.filter(({ step }) => step !== 4),
  );
  /**
   * Step 1 is at index 2 with personalization and at index 1 without. A step that isn't in the
   * list gives -1.
   */
  protected readonly place = computed(() =>
    this.steps().findIndex(({ step }) => step === this.step()),
  );
}
