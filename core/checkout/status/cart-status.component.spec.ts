/*
 * Checks which outcome the status page shows after a card payment, when the address, the API and
 * the memory of the device may disagree. A subclass without a view joins status and text into one
 * string, such as "checking checking". comeBack prepares a payment of cart 41 that has left for
 * the bank, and two tables then vary what the API reports. The other tests cover visitors, the
 * fetching of the cart and the closing of the window.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { NativeShellService } from '../../native/native-shell.service';
import { LoginCheckFailure } from '../../session/login.actions';
import { cartOf, openStep } from '../checkout.testing';
import { PaymentMemoryService } from '../payment/payment-memory.service';
import { DefaultCartStatusComponent } from './cart-status.component';

@Component({
  selector: 'core-tested',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class StatusComponent extends DefaultCartStatusComponent {
  readonly shown = () => `${this.status()} ${this.text()}`;
}

const open = () => openStep(StatusComponent, cartOf(), 'cart/status/:status');

describe('the payment status page', () => {
  afterEach(() => vi.restoreAllMocks());

  /** Opens the page after a payment that started on this device. */
  async function comeBack(told: 'success' | 'error') {
    const step = await open();
    await step.answer('/cart/get', { content: { cart: cartOf() } });
    // Visits the opposite outcome first. The router ignores a navigation to the current address,
    // so the page would not look at the memory again.
    await step.go(`/cart/status/${told === 'error' ? 'success' : 'error'}`);
    const memory = TestBed.inject(PaymentMemoryService);
    await memory.tell(41, 'left');
    await step.go(`/cart/status/${told}`);
    expect(step.page.shown()).toBe('checking checking');
    const answerStatus = (transaction_status: string) =>
      step.answer('/status', { content: { cart: { transaction_status } } });
    return { ...step, memory, answerStatus };
  }

  it.each([
    ['success', 'payment_accepted', 'success success', 'decided'],
    ['success', 'awaiting_payment', 'checking checking', 'paying'],
    // May belong to an earlier attempt
    ['success', 'payment_error', 'unknown unknown', 'paying'],
    ['error', 'payment_accepted', 'success success', 'decided'],
  ] as const)('believes the API: %s, but %s', async (told, status, shown, order) => {
    // A payment_error with no awaiting_payment before it leaves the order at "paying", because the
    // refusal may not be about this attempt.
    const { page, answerStatus, memory } = await comeBack(told);
    await answerStatus(status);
    expect(page.shown()).toBe(shown);
    expect((await memory.read())?.order).toBe(order);
  });

  it.each([
    ['still there', 'payment_error', { content: { cart: cartOf() } }, 'error error', 'decided'],
    ['ordered', 'payment_cancelled', { content: { cart: { id: 42 } } }, 'error ordered', 'decided'],
    ['unknown', 'awaiting_payment', null, 'error told', 'paying'],
  ])('reports after a refusal that the cart is %s', async (_, status, cart, shown, order) => {
    const { page, answer, answerStatus, memory } = await comeBack('error');
    // A refusal marks the order as decided, and the cart then selects the text: 41 still there
    // gives "error", 42 gives "ordered". In the last row the fetch fails, which gives "told".
    await answerStatus(status);
    await answer('/cart/get', cart);
    expect(page.shown()).toBe(shown);
    expect((await memory.read())?.order).toBe(order);
  });

  it('does not confirm a payment of this device to a visitor', async () => {
    const { page, go } = await open();
    await go('/cart/status/error');
    // This open payment makes the difference: without it, a visitor would read "success told".
    await TestBed.inject(PaymentMemoryService).tell(41, 'left');
    TestBed.inject(Store).dispatch(LoginCheckFailure());
    await go('/cart/status/success');
    expect(page.shown()).toBe('unknown unknown');
  });

  it('fetches the cart after a payment, and after the redirect of an unknown status', async () => {
    const { page, answer, calls, go, update, url } = await open();
    expect(page.shown()).toBe('success told');
    await answer('/cart/get', { content: { cart: null } });
    expect(calls()).toEqual([]);
    await go('/cart/status/paid');
    await update();
    expect(url()).toBe('/home-connected');
    expect(calls()).toEqual(['POST cart/get']);
  });

  it.each([
    ['1', 1],
    ['true', 0],
  ])('closes its window in the phone shell: autoclose=%s', async (value, times) => {
    const { go } = await open();
    const close = vi.spyOn(window, 'close').mockReturnValue();
    const closeBrowser = vi.spyOn(TestBed.inject(NativeShellService), 'closeBrowser');
    // Leaves the page first, because autoclose is read in the constructor, which does not run
    // again while the router reuses the component.
    await go('/home-connected');
    await go(`/cart/status/success?autoclose=${value}`);
    expect([close.mock.calls.length, closeBrowser.mock.calls.length]).toEqual([times, times]);
  });
});
