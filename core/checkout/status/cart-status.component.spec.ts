import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NativeShellService } from '../../native/native-shell.service';
import { cartOf, openStep } from '../checkout.testing';
import { PaymentMemoryService } from '../payment/payment-memory.service';
import { DefaultCartStatusComponent } from './cart-status.component';

@Component({
  selector: 'core-tested',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class StatusComponent extends DefaultCartStatusComponent {
  readonly shown = () => this.status();
}

const open = () => openStep(StatusComponent, cartOf(), 'cart/status/:status');

describe('the page that tells how a payment ended', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['payment_accepted', 'success', null],
    ['payment_error', 'error', null],
    ['payment_cancelled', 'error', null],
    ['awaiting_payment', 'checking', 41],
  ])('believes the bank: %s', async (transaction_status, shown, left) => {
    const { page, answer, go } = await open();
    const memory = TestBed.inject(PaymentMemoryService);
    await go('/cart/status/error');
    expect(page.shown()).toBe('error');
    await memory.leave(cartOf());
    await go('/cart/status/success');
    expect(page.shown()).toBe('checking');
    await answer('/status', { content: { cart: { transaction_status } } });
    expect(page.shown()).toBe(shown);
    expect(await memory.leftCart()).toBe(left);
  });

  it('reads the cart again once it is paid, and after leading home who has no business here', async () => {
    const { page, answer, calls, go, update, url } = await open();
    expect(page.shown()).toBe('success');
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
  ])('closes its window when the phone shell has opened it: autoclose=%s', async (value, times) => {
    const { go } = await open();
    const close = vi.spyOn(window, 'close').mockReturnValue();
    const closeBrowser = vi.spyOn(TestBed.inject(NativeShellService), 'closeBrowser');
    await go('/home-connected');
    await go(`/cart/status/success?autoclose=${value}`);
    expect([close.mock.calls.length, closeBrowser.mock.calls.length]).toEqual([times, times]);
  });
});
