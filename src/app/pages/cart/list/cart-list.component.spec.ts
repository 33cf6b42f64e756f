/*
 * Checks that the cart page recovers from an unreadable ticket cart: a first answer leads to the
 * failure notice, and its retry button leads to the list.
 */
import { TestBed } from '@angular/core/testing';
import { GetCartSuccess } from '@core/cart/cart.actions';
import { VensaCartEffect } from '@core/cart/vensa-cart.effect';
import { SettingsService } from '@core/programme/settings.service';
import { PROGRAM_SETTING_MOCK } from '@core/samples/program.samples';
import { CART_MOCK } from '@core/samples/shop.samples';
import { LoginCheckSuccess } from '@core/session/login.actions';
import { settle, startSession } from '@core/session/session.testing';
import { CartListComponent } from './cart-list.component';

it('says that the ticket cart cannot be read, and tries again', async () => {
  const { network, store } = startSession([VensaCartEffect]);
  const { definition } = PROGRAM_SETTING_MOCK;
  const modules = { shop_vensa: { is_enabled: true, value: null } };
  // Copies the sample at both levels, so the shared mock stays unchanged for other tests.
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: { ...definition, modules },
  });
  // Login and cart are in the store before the page is created.
  store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
  store.dispatch(GetCartSuccess(CART_MOCK));
  const fixture = TestBed.createComponent(CartListComponent);
  const page = fixture.nativeElement as HTMLElement;
  // Settles first so that the request has gone out, then again so that its answer is handled and
  // rendered. `expectOne` also fails on a duplicate request.
  const answer = async (body: object | null) => {
    await settle();
    network.expectOne(({ url }) => url.endsWith('/carts/content')).flush(body);
    await settle();
    await fixture.whenStable();
  };

  // The request itself succeeds; it is the null body that must count as a failure.
  await answer(null);
  const retry = page.querySelector<HTMLButtonElement>('app-failed button');
  expect(retry).not.toBeNull();
  retry?.click();
  // A second matching request exists only if the click really asked again.
  await answer({ cart: { cart_id: 1 }, cart_detail: [{ article_id: 'A', quantity: '2' }] });
  expect(page.querySelector('app-failed')).toBeNull();
  expect(page.querySelector('app-cart-detail-list')).not.toBeNull();
});
