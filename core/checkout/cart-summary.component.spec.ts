/*
 * Runs the ordering, gift code and navigation paths of the summary step against requests that the
 * tests answer by hand. A test opens the page with a cart, triggers an action through a page
 * class, and supplies the answers in the order in which the component waits for them. That order
 * matters: a free cart is fetched again before it is ordered, and a failed order or gift code
 * leads to another fetch whose content helps decide the outcome. Status 0 plays an answer that was
 * lost.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { of } from 'rxjs';
import type { GiftCodeUsage } from '../cart/cart.model';
import { DefaultCartSummaryComponent } from './cart-summary.component';
import { settle } from '../session/session.testing';
import { addressOf, cartOf, openStep } from './checkout.testing';
import { DELIVERY_FEE_REFUSED } from './delivery-ways';
import { PaymentMemoryService } from './payment/payment-memory.service';

/**
 * Opens protected members to the tests. The template needs the `gift_code` input, because
 * `goToPayment` looks it up in the document and lets the member pass if it is missing.
 */
@Component({
  selector: 'app-summary-page',
  template: '<input id="gift_code" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SummaryPage extends DefaultCartSummaryComponent {
  /** Waits until the request has left. */
  readonly confirm = () => {
    this.submitFreeCart();
    return settle();
  };
  readonly apply = (code: string) => {
    // The value has to be set first: `submitGiftCode` takes no argument and reads the code from
    // the control.
    this.giftCodeControl.setValue(code);
    this.submitGiftCode();
  };
  readonly type = (code: string) => this.giftCodeControl.setValue(code);
  readonly pay = () => this.goToPayment();
  readonly remove = (code: GiftCodeUsage) => this.removeGiftCode(code);
  readonly points = () => this.pointsDue();
  readonly code = () => [this.giftCodeControl.value, this.giftCodeSending.error()];
  readonly fieldError = () => this.giftCodeControl.errors;
  readonly terms = this.form.controls.terms;
}

/**
 * The value doubles as id and code, so `usage(25)` has id 25 and code `C25`. Removal is checked by
 * id, a lost application by code.
 */
const usage = (value: number, cumulative = true) => ({
  id: value,
  giftCode: { code: `C${value}`, value, cumulative },
});
const TOP = { verticalPosition: 'top' };
/**
 * A code worth 80 leaves nothing to pay. A later test uses 79.99 to stay just short of that.
 */
const free = cartOf({ giftCodeUsages: [usage(80)] });

describe('the summary step', () => {
  async function open(cart = free) {
    const step = await openStep(SummaryPage, cart);
    // The dialog counts as closed at once, so the step to the orders page follows without a
    // further action.
    step.openModal.mockReturnValue({ afterClosed: () => of(undefined) });
    await step.answer('/cart/get', { content: { cart } });
    step.calls();
    /** Confirms a cart that may have changed elsewhere. */
    const confirm = async (current = cart) => {
      // Confirming starts with a fetch, and the order waits for its answer. Passing a different
      // `current` makes the cart differ from the one on the page.
      await step.page.confirm();
      await step.answer('/cart/get', { content: { cart: current } });
    };
    return Object.assign(step, { confirm });
  }

  it('orders a free cart once, confirms it, and opens the orders', async () => {
    const { page, calls, answer, confirm, openModal, url } = await open();
    // Not awaited, to play a double tap. The first call sets `isConfirming` before it returns, so
    // the second one stops at `isBusy`.
    void page.confirm();
    await confirm();
    expect(calls()).toEqual(['POST cart/confirm-zero-amount']);
    await answer('/confirm-zero-amount');
    expect(calls()).toEqual(['POST cart/get']);
    expect(openModal).toHaveBeenCalledExactlyOnceWith('freeCartModal', {
      panelClass: 'free_cart_modal',
    });
    expect(url()).toBe('/account/orders');
  });

  it.each([
    ['has a line less', { total_global: 40 }, '/quvo-cart/summary'],
    ['has lost its address', { address: undefined }, '/quvo-cart/delivery'],
  ])('orders nothing unseen if the cart %s since', async (_, details, place) => {
    // The address is there so that the second case has one to lose.
    const shown = { ...free, address: addressOf(5) };
    const { page, alerts, calls, confirm, url } = await open(shown);
    const { terms } = page;
    terms.setValue(true);
    await confirm({ ...shown, ...details });
    // A second tap finds the button disabled.
    expect([calls(), terms.value]).toEqual([[], false]);
    expect(alerts.show).toHaveBeenCalledExactlyOnceWith('ZELBO.cart.payment.changed', TOP);
    expect(url()).toBe(place);
  });

  // The last two columns count dialogs and error alerts. A fetched cart with another id, here 42,
  // means that the shown one was ordered, so the lost answer ends as a success.
  it.each([
    ['was lost, but the cart is ordered', { cart: cartOf({ id: 42 }) }, 200, 1, 0],
    ['refuses, and the cart is still there', { cart: free }, 200, 0, 1],
    ['was lost, and the cart cannot be fetched', null, 500, 0, 1],
  ])('looks for the order when the answer %s', async (_, content, status, dialogs, warnings) => {
    const { page, calls, answer, alerts, confirm, openModal } = await open();
    await confirm();
    await answer('/confirm-zero-amount', null, 0);
    await answer('/cart/get', { content }, status);
    expect(openModal).toHaveBeenCalledTimes(dialogs);
    expect(alerts.error).toHaveBeenCalledTimes(warnings);
    calls();
    await page.confirm();
    // After a warning the button works again, and a new attempt sends one request. After an order
    // `isConfirming` stays true, so nothing is sent.
    expect(calls()).toHaveLength(warnings);
  });

  it('opens the delivery step if the API refuses the delivery fee', async () => {
    const { answer, alerts, confirm, url } = await open();
    const refusal = { message_code: 'shop.error.inconsistent_delivery_fee', message: 'New fees' };
    await confirm();
    await answer('/confirm-zero-amount', refusal, 400);
    await answer('/cart/get', { content: { cart: free } });
    expect(alerts.show).toHaveBeenCalledExactlyOnceWith('New fees');
    expect(url()).toBe('/quvo-cart/delivery');
    const { extras } = TestBed.inject(Router).lastSuccessfulNavigation() ?? {};
    expect(extras?.state).toEqual(DELIVERY_FEE_REFUSED);
  });

  it('does not open it for a member who has left the page', async () => {
    const { answer, confirm, go, url } = await open();
    await confirm();
    // Leaving destroys the page but not the running order. The refusal still arrives, and the
    // `destroyRef` check keeps it from navigating.
    await go('/account/orders');
    await answer(
      '/confirm-zero-amount',
      { message_code: 'shop.error.inconsistent_delivery_fee' },
      400,
    );
    await answer('/cart/get', { content: { cart: free } });
    expect(url()).toBe('/account/orders');
  });

  it('says why a free cart is refused', async () => {
    const { answer, alerts, confirm } = await open();
    await confirm();
    await answer('/confirm-zero-amount', { code: 2, message: 'Sold out' }, 400);
    await answer('/cart/get', { content: { cart: free } });
    expect(alerts.error).toHaveBeenCalledExactlyOnceWith(
      'ZELBO.cart.summary.errors.submit_free_cart Sold out',
    );
  });

  it('shows the points that the payment still takes', async () => {
    const cart = cartOf({ totalRewardPoints: 100 });
    const step = await open(cart);
    expect(step.page.points()).toBe(100);
    await TestBed.inject(PaymentMemoryService).tellPoints(cart, 'taken');
    // The component reads the payment memory once, when it is created. The page must be left and
    // opened again before the points drop from 100 to 0.
    await step.go('/account/orders');
    await step.go('/step');
    expect(step.page.points()).toBe(0);
  });

  it('opens the payment step for any other cart', async () => {
    const { page, calls, url } = await open(cartOf({ giftCodeUsages: [usage(79.99)] }));
    await page.confirm();
    expect([url(), calls()]).toEqual(['/quvo-cart/payment', []]);
  });

  it('keeps a refused gift code in the field, and clears an accepted one', async () => {
    const { page, calls, answer, alerts, update } = await open(cartOf());
    page.apply('HIER');
    await update();
    expect(calls()).toEqual(['POST gift-code/apply code=HIER&recaptcha=sampleCaptchaToken']);
    await answer('/gift-code/apply', { message: 'Too late' }, 400);
    // A failed application fetches the cart to see whether the code got in after all. It did not,
    // so the refusal is passed on and the field keeps its text.
    await answer('/cart/get', { content: { cart: cartOf() } });
    expect(page.code()).toEqual(['HIER', 'Too late']);
    page.apply('MERCI');
    await update();
    await answer('/gift-code/apply');
    expect(page.code()).toEqual(['', null]);
    expect(alerts.success).toHaveBeenCalledOnce();
    expect(calls()).toEqual(['POST cart/get']);
  });

  const unclear = 'ZELBO.cart.summary.errors.unknown_error_gift_code';
  // The typed `c25` matches `C25` because codes are compared in upper case. If the code is found,
  // the success path runs and fetches the cart once more, which is why `thanks` also equals the
  // number of requests at the end.
  it.each([
    ['holds the code', { cart: cartOf({ giftCodeUsages: [usage(25)] }) }, ['', null], 1],
    ['does not', { cart: cartOf() }, ['c25', unclear], 0],
    ['cannot be fetched', undefined, ['c25', unclear], 0],
  ])('looks after a lost answer whether the cart %s', async (_, content, left, thanks) => {
    const { page, answer, alerts, calls, update } = await open(cartOf());
    page.apply('c25');
    await update();
    await answer('/gift-code/apply', null, 0);
    calls();
    await answer('/cart/get', { content }, content ? 200 : 500);
    await update();
    expect([page.code(), alerts.success.mock.calls.length]).toEqual([left, thanks]);
    // After a failure, the page stays as it is.
    expect(calls()).toHaveLength(thanks);
  });

  // The failed removal is judged by the fetched cart: an empty list means that the code is gone
  // and no alert is due.
  it.each([
    ['is gone', [], 0],
    ['is still there', [usage(25)], 1],
  ])('looks whether a code %s after a failed removal', async (_, used, warnings) => {
    const { page, answer, alerts } = await open(cartOf({ giftCodeUsages: [usage(25)] }));
    page.remove(usage(25));
    await answer('/remove', null, 0);
    await answer('/cart/get', { content: { cart: cartOf({ giftCodeUsages: used }) } });
    expect(alerts.show).toHaveBeenCalledTimes(warnings);
  });

  it.each([
    [{}, 'not_applied'],
    [{ giftCodeUsages: [usage(25, false)] }, 'used_alone'],
  ])('holds the member while a code is typed, and applies nothing: %j', async (details, error) => {
    const { page, calls, update, url } = await open(cartOf(details));
    page.type('MERCI');
    page.pay();
    // The second tap must be held too, as the typed code is still in the field.
    page.pay();
    await update();
    expect([url(), calls(), page.fieldError()]).toEqual(['/step', [], { [error]: true }]);
    // The value is trimmed, so a lone space counts as an empty field.
    page.type(' ');
    page.pay();
    await update();
    expect(url()).toBe('/quvo-cart/payment');
  });

  it('holds nobody by a field that the page does not show', async () => {
    const { page, update, url } = await open(cartOf());
    page.type('MERCI');
    document.getElementById('gift_code')?.remove();
    page.pay();
    await update();
    expect(url()).toBe('/quvo-cart/payment');
  });

  it('leaves the page only after a code has been applied', async () => {
    const { page, answer, update, url } = await open(cartOf());
    page.type('MERCI');
    page.pay();
    page.apply('MERCI');
    await update();
    await answer('/gift-code/apply');
    // The field is already empty here. What holds the member is the sending, which stays busy
    // until the cart with the new total has arrived.
    page.pay();
    await update();
    expect(url()).toBe('/step');
    await answer('/cart/get', { content: { cart: cartOf({ giftCodeUsages: [usage(25)] }) } });
    page.pay();
    await update();
    expect(url()).toBe('/quvo-cart/payment');
  });

  it('sends no code beside one that is not cumulative', async () => {
    const { page, calls, update } = await open(cartOf({ giftCodeUsages: [usage(25, false)] }));
    page.apply('MERCI');
    await update();
    expect(calls()).toEqual([]);
  });
});
