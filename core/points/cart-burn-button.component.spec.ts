/*
 * Checks which dialog the burn button opens for a given balance and what it emits, with the dialog
 * service replaced by a stub whose dialogs close at once. The real RewardPointsService runs, apart
 * from its stubbed `balanceBefore`, so its comparison of points is tested along with the button.
 */
import { ChangeDetectionStrategy, Component, inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { TemplateService } from '../screens/template.service';
import { startSession } from '../session/session.testing';
import { DefaultRewardPointCartBurnButtonComponent } from './cart-burn-button.component';
import { RewardPointsService } from './reward-points.service';

@Component({
  selector: 'core-tested',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ButtonComponent extends DefaultRewardPointCartBurnButtonComponent {
  /**
   * The handler is protected, so the subclass lends it to the test; its promise ends once the
   * dialog is open.
   */
  readonly press = () => this.onBurnPointsClick();
}

it.each([
  [100, { success: true }, 'burnCartRewardPointsModal', true],
  [100, undefined, 'burnCartRewardPointsModal', false],
  [99, undefined, 'sorryCartRewardPointsModal', false],
  [null, { success: true }, 'burnCartRewardPointsModal', true],
])('with %s of 100 points, opens a dialog and emits %o', async (value, result, key, consent) => {
  const openModal = vi.fn(() => ({ afterClosed: () => of(result) }));
  TestBed.configureTestingModule({
    providers: [{ provide: TemplateService, useValue: { openModal } }],
  });
  startSession([]);
  // Called only in the row with 99: that is below 100, the second read brings no more points, and
  // the sorry dialog opens. With null the balance is unknown, which counts as enough.
  vi.spyOn(TestBed.inject(RewardPointsService), 'balanceBefore').mockResolvedValue(99);
  TestBed.inject(RewardPointsService).points$.next(value === null ? null : { value });
  const cart = { totalRewardPoints: 100 };
  const answers: boolean[] = [];
  const fixture = TestBed.createComponent(ButtonComponent, {
    bindings: [
      inputBinding('cart', () => cart),
      outputBinding<boolean>('burnConsentGiven', (answer) => answers.push(answer)),
    ],
  });
  fixture.detectChanges();
  await fixture.componentInstance.press();
  expect(openModal).toHaveBeenCalledWith(key, { data: { cart }, panelClass: 'cart_burn_modal' });
  expect(answers).toEqual([consent]);
});
