/*
 * Opens guarded routes with chosen cart contents and checks the final URL, the number of alerts
 * and the requests made. `open` starts a navigation while signed out, signs a member in, answers
 * the cart requests in rounds and returns the three results. Both cart effects run beside the
 * guard, so a cart fetched twice would show up in the list of calls.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { AlertService } from '../screens/alerts/alert.service';
import { LoginCheckSuccess } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { MemberArrived } from '../session/user.actions';
import { CartEffect } from './cart.effect';
import { CartGuard } from './cart.guard';
import { VensaCartEffect } from './vensa-cart.effect';

@Component({ selector: 'core-opened', template: '' })
class Opened {}

describe('CartGuard', () => {
  /** Opens a URL. `main` and `tickets` are the quantities in the carts; null makes the request fail. */
  async function open(address: string, main: number | null, tickets: number | null) {
    const { network, store } = startSession([CartEffect, VensaCartEffect]);
    const { definition } = PROGRAM_SETTING_MOCK;
    // With the ticket shop switched off, the guard would count 0 tickets without asking for them.
    const modules = { shop_vensa: { is_enabled: true, value: null } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...definition, modules },
    });
    // The first route accepts either cart; the second names a shop, so only the main cart counts.
    // The wildcard gives the redirect to the home page somewhere to land.
    TestBed.inject(Router).resetConfig([
      { path: 'list', canActivate: [CartGuard], component: Opened },
      { path: 'main', canActivate: [CartGuard], data: { shop: 'quvo' }, component: Opened },
      { path: '**', component: Opened },
    ]);
    const alert = vi.spyOn(TestBed.inject(AlertService), 'error').mockReturnValue();
    // Not awaited yet: the guard holds the navigation until a member is signed in, so waiting here
    // would never end.
    const opening = RouterTestingHarness.create(address);
    await settle();
    expect(network.match(() => true)).toEqual([]);

    // Both actions go out before the guard continues, since it waits one timer tick after the
    // sign-in. That lets the effects send their fetches first.
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    store.dispatch(MemberArrived({ way: 'stored-session' }));
    const calls: string[] = [];
    // Several rounds, because an answer may lead to another request. A repeated fetch would be
    // caught here and recorded.
    for (let step = 0; step < 3; step++) {
      await settle();
      for (const request of network.match(() => true)) {
        const isMain = request.request.url.endsWith('/shop/cart/get');
        calls.push(isMain ? 'main' : 'tickets');
        const quantity = isMain ? main : tickets;
        if (quantity === null) request.flush(null, { status: 500, statusText: 'Down' });
        else if (isMain) request.flush({ content: { cart: { total_quantity: String(quantity) } } });
        else request.flush({ cart: { cart_id: 1 }, cart_detail: [{ article_id: 'A', quantity }] });
      }
    }
    await opening;
    // Sorted, as the order in which the two carts are requested does not matter.
    return [TestBed.inject(Router).url, alert.mock.calls.length, calls.sort().join(' ')];
  }

  // An alert needs both a failed fetch and no filled cart that counts. On /list, 3 tickets make up
  // for a failed main cart, so no alert appears; on /main the same contents lead home with one.
  it.each([
    ['/main', 2, null, '/main', 0],
    ['/main', 0, 3, '/', 0],
    ['/main', null, 3, '/', 1],
    ['/list', 2, null, '/list', 0],
    ['/list', 0, 3, '/list', 0],
    ['/list', null, 3, '/list', 0],
    ['/list', 0, 0, '/', 0],
    ['/list', 0, null, '/', 1],
  ])(
    '%s, with %s things and %s tickets, ends at %s',
    async (address, main, tickets, end, alerts) => {
      // The guard and the effects share one request per cart.
      const outcome = await open(address, main, tickets);
      // Both carts are requested once in each row, even on /main, where the guard ignores tickets:
      // the effects fetch them anyway.
      expect(outcome).toEqual([end, alerts, 'main tickets']);
    },
  );
});
