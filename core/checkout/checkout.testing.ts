/*
 * Makes sample addresses and carts, and opens a checkout step behind a real router with alerts and
 * modals replaced by spies. `openStep` configures the TestBed, signs the member in, stores the
 * cart and only then navigates, because a step may read the store as soon as it is constructed.
 * The functions it returns share one list of open requests, so a request can still be answered
 * after `calls` has reported it.
 */
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type NavigationBehaviorOptions } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { vi } from 'vitest';
import { GetCartSuccess } from '../cart/cart.actions';
import { CartEffect } from '../cart/cart.effect';
import type { Address, Cart } from '../cart/cart.model';
import { RE_CAPTCHA_SUBSTITUTES } from '../samples/re-captcha.substitutes';
import { AlertService } from '../screens/alerts/alert.service';
import { TemplateService } from '../screens/template.service';
import { LoginCheckSuccess } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';

/**
 * Empty target for the pages a step may lead to; without a matching route the navigation would
 * fail.
 */
@Component({ selector: 'core-elsewhere', template: '' })
class Elsewhere {}

export const addressOf = (id: number, details: Partial<Address> = {}): Address => ({
  id,
  title: `Home ${id}`,
  civility: 2,
  firstname: 'Lotte',
  lastname: 'Peeters',
  address: 'Coupure 214',
  zipcode: '9000',
  city: 'Gent',
  country: 'Belgique',
  phone: '+32470123456',
  email: 'lotte@example.com',
  ...details,
});

/**
 * `details` replaces whole fields and nothing is recalculated, so a test that changes
 * `cart_details` has to set matching totals itself.
 */
export const cartOf = (details: Partial<Cart> = {}): Cart => ({
  id: 41,
  total: 80,
  total_global: 80,
  total_quantity: 1,
  cart_details: [{ id: 1, quantity: 1, value: 90, price: 80 }],
  ...details,
});

/**
 * Opens a checkout step for a member with this cart. `calls` returns the requests since its last call;
 * `answer` answers the oldest open request whose URL contains `address`.
 */
export async function openStep<Step>(
  step: Type<Step>,
  cart: Cart,
  path = 'step',
  extras: NavigationBehaviorOptions = {},
) {
  const show = vi.fn();
  const success = vi.fn();
  const error = vi.fn();
  const openModal = vi.fn();
  // The router takes the first route that matches, so `path` must not be one that the routes
  // before it already cover.
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'not-found', component: Elsewhere },
        { path: 'quvo-cart/:step', component: Elsewhere },
        { path: 'account/orders', component: Elsewhere },
        { path, component: step, data: { shop: 'quvo' } },
      ]),
      { provide: AlertService, useValue: { error, show, success } },
      { provide: TemplateService, useValue: { openModal } },
      ...RE_CAPTCHA_SUBSTITUTES,
    ],
  });
  const { network, store } = startSession([CartEffect]);
  store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
  store.dispatch(GetCartSuccess(cart));
  const harness = await RouterTestingHarness.create();
  const router = TestBed.inject(Router);
  // Without this listener, going back or forward in the history would leave the old page open.
  router.setUpLocationChangeListener();
  const update = async () => {
    await settle();
    await harness.fixture.whenStable();
  };
  // Later navigations pass `extras` again, including any state, unless they bring their own.
  const go = async (url: string, more = extras) => {
    await router.navigateByUrl(url, more);
    await update();
  };
  const parameters = { type: 'delivery', id: '2', status: 'success' };
  // Fills the placeholders of the route: `pay/:type/:id` opens `/pay/delivery/2`.
  await go(`/${path.replace(/:(\w+)/g, (_, name) => parameters[name as 'id'])}`);

  // `network.match` hands out a request only once, so those without an answer are kept here.
  let open: ReturnType<typeof network.match> = [];
  const look = () => {
    const sent = network.match(() => true);
    open = [...open, ...sent];
    return sent.map(({ request }) => {
      const fields = new URLSearchParams(String(request.body ?? ''));
      ['apikey', 'normal_url', 'cancel_url'].forEach((name) => fields.delete(name));
      // Spaces are written as "+" and a real plus as "%2B", so the replacement must come before
      // the decoding, or "+32" would lose its plus.
      const body = decodeURIComponent(fields.toString().replaceAll('+', ' '));
      // Shortens `/fr/sample-key/shop/billing_addresses` to `billing_addresses`.
      const address = request.url.replace(/^.*\/fr\/(sample-key\/)?(shop\/)?/, '');
      return [request.method, address, body].filter(Boolean).join(' ');
    });
  };
  return {
    /** The page that is open now */
    get page() {
      return harness.routeDebugElement?.componentInstance as Step;
    },
    alerts: { error, show, success },
    openModal,
    go,
    url: () => router.url,
    update,
    calls: look,
    answer: async (address: string, body: unknown = { code: 1 }, status = 200) => {
      // Requests collected here are not reported by the next `calls`; those that follow the answer
      // are.
      look();
      const call = open.find(
        ({ request, cancelled }) => !cancelled && request.url.includes(address),
      );
      if (!call) throw new Error(`No open request to ${address}.`);
      open = open.filter((other) => other !== call);
      // Status 0 plays a broken connection, which gives no HTTP answer at all.
      if (status) call.flush(body as object, { status, statusText: 'Answer' });
      else call.error(new ProgressEvent('error'));
      await update();
    },
  };
}
