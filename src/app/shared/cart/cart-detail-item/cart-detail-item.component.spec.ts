/*
 * Runs the cart line component against a real store and a fake HTTP backend, for both the main
 * cart and the ticket cart. A shared setup logs a user in, puts one line of quantity 2 into each
 * cart and returns helpers that click, type, answer requests and read the screen. The component's
 * inputs are read from the store, so an answered request changes the view the way it does in the
 * app.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { GetCartSuccess } from '@core/cart/cart.actions';
import { CartEffect } from '@core/cart/cart.effect';
import type { Cart } from '@core/cart/cart.model';
import { selectCart, selectVensaCart } from '@core/cart/shop.selectors';
import { GetVensaCartSuccess } from '@core/cart/vensa-cart.actions';
import { VensaCartEffect } from '@core/cart/vensa-cart.effect';
import { LoginCheckSuccess } from '@core/session/login.actions';
import { settle, startSession } from '@core/session/session.testing';
import { CartDetailItemComponent } from './cart-detail-item.component';

/**
 * With a limit of 6, a typed 7 is the smallest number over it.
 */
const product = { id: 5, title: 'Lamp', max_qty: 6 };

/**
 * Builds a cart whose single line and total share one quantity, so a test can play the server's
 * reply with a single number.
 */
const cartOf = (quantity: number): Cart => ({
  id: 1,
  total: 0,
  total_global: 0,
  total_quantity: quantity,
  products: [product],
  cart_details: [{ id: 3, quantity, value: 20, price: 18, product }],
});

describe('CartDetailItemComponent', () => {
  async function show(shop: 'quvo' | 'vensa' = 'quvo') {
    // A wide window, which shows the number field
    const breakpoints = { observe: () => NEVER, isMatched: () => true };
    // Has to come before the store is used, because TestBed takes no more providers once something
    // has been injected.
    TestBed.configureTestingModule({
      providers: [{ provide: BreakpointObserver, useValue: breakpoints }],
    });
    const { network, store } = startSession([CartEffect, VensaCartEffect]);
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    store.dispatch(GetCartSuccess(cartOf(2)));
    store.dispatch(
      GetVensaCartSuccess({
        cart: { cart_id: 1 },
        cart_detail: [{ article_id: 'A', article_name: 'Film', quantity: 2 }],
      }),
    );
    const isMain = shop === 'quvo';
    const cart = store.selectSignal(selectCart);
    const content = store.selectSignal(selectVensaCart);
    // The bindings are functions that read store signals, so the line is looked up again after
    // each cart the store receives.
    const fixture = TestBed.createComponent(CartDetailItemComponent, {
      bindings: [
        inputBinding('type', () => shop),
        inputBinding('cartDetail', () =>
          isMain ? cart()?.cart_details[0] : content()?.cart_detail[0],
        ),
        inputBinding('product', () => (isMain ? product : undefined)),
      ],
    });
    await fixture.whenStable();
    const view = fixture.nativeElement as HTMLElement;
    // Lets pending work finish first and the view render after it; otherwise the next expectation
    // could read the old screen.
    const update = async () => {
      await settle();
      await fixture.whenStable();
    };
    return {
      // Finds a button by part of its text. A name that matches none clicks nothing, so a wrong
      // name only shows in later expectations.
      button: async (name: string) => {
        const buttons = [...view.querySelectorAll('button')];
        buttons.find((one) => one.textContent.includes(name))?.click();
        await update();
      },
      type: async (text: string) => {
        const field = view.querySelector('input');
        if (field) field.value = text;
        field?.dispatchEvent(new Event('change'));
        await update();
      },
      /** Answers the pending request. */
      answer: async (body: object, status = 200) => {
        // Fails unless exactly one request is open, so each answer also proves that no second one
        // was sent alongside.
        const request = network.expectOne(() => true);
        request.flush(body, { status, statusText: String(status) });
        await update();
        // A main cart request carries the quantity in its body. Ticket requests have none there,
        // so the end of their URL is returned, such as "add/A/1".
        const quantity = new URLSearchParams(String(request.request.body)).get('quantity');
        return quantity ?? request.request.url.replace(/.*\/details\//, '');
      },
      // Matching also takes the requests off the open list, so they can't be answered after this
      // call.
      isIdle: () => network.match(() => true).length === 0,
      says: () => [
        view.querySelector('input')?.value,
        view.querySelector('[role=alert]')?.textContent.trim(),
      ],
    };
  }

  // Three taps lead from 2 to 5 while the request for 3 is still open. Its answer brings a cart of
  // 3, yet the field keeps 5, and the next request asks for 5; 4 is never sent.
  it('shows a new quantity at once, and sends only the last one', async () => {
    const { button, answer, says, isIdle } = await show();
    for (let tap = 0; tap < 3; tap++) await button('+');
    expect(says()).toEqual(['5', undefined]);
    expect(await answer({ content: { cart: cartOf(3) } })).toBe('3');
    expect(says()).toEqual(['5', undefined]);
    expect(await answer({ content: { cart: cartOf(5) } })).toBe('5');
    expect(isIdle()).toBe(true);
  });

  // The tap shows 3, the refusal brings back the stored 2, and the next tap goes to 1 and clears
  // the message.
  it('shows the reason of a refusal, and the stored quantity', async () => {
    const { button, answer, says } = await show();
    await button('+');
    await answer({ message: 'Only 2 are left.' }, 400);
    expect(says()).toEqual(['2', 'Only 2 are left.']);
    await button('−');
    expect(says()).toEqual(['1', undefined]);
  });

  // Covers both directions: a server message replaces the one about the limit, and a later limit
  // message replaces the server's.
  it('replaces the reason of an earlier refusal', async () => {
    const { button, type, answer, says } = await show();
    await type('7');
    await button('ZELBO.cart.line.remove');
    await answer({ message: 'This order is being paid.' }, 400);
    expect(says()).toEqual(['2', 'This order is being paid.']);
    await type('7');
    expect(says()).toEqual(['2', 'ZELBO.product.errors.max_quantity']);
  });

  it.each([
    ['0', 'ZELBO.product.errors.min_quantity'],
    ['-3', 'ZELBO.product.errors.min_quantity'],
    ['7', 'ZELBO.product.errors.max_quantity'],
    ['', undefined],
  ])('does not send a typed "%s"', async (text, notice) => {
    const { type, says, isIdle } = await show();
    await type(text);
    expect(isIdle()).toBe(true);
    expect(says()).toEqual([text && '2', notice]);
  });

  // Going from 2 to 3 sends "add/A/1". That reply holds no cart, so a second request follows, and
  // its answer holds the quantity 3. Removing the line then sends the whole amount, "remove/A/3".
  it('sends the difference for tickets, and waits for the new cart', async () => {
    const { button, answer, says } = await show('vensa');
    await button('+');
    expect(await answer({ article: { article_id: 'A' } })).toBe('add/A/1');
    expect(says()).toEqual(['3', undefined]);
    await answer({ cart: { cart_id: 1 }, cart_detail: [{ article_id: 'A', quantity: 3 }] });
    await button('ZELBO.cart.line.remove');
    expect(await answer({ article: { article_id: 'A' } })).toBe('remove/A/3');
  });
});
