/*
 * Runs both guards through real navigations: an action settles the sign-in check, an address is
 * opened, and the URL on which the router ends is compared. Redirect targets fall to the catch-all
 * route, which has no guard.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideStore, Store } from '@ngrx/store';
import { LoginCheckFailure, LoginCheckSuccess } from './login.actions';
import { appReducers } from '../startup/app-reducers';
import { LoggedInGuard, LoggedOutGuard } from './session.guards';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class PageComponent {}

const member = LoginCheckSuccess({ user: { id: 7 }, token: 'token' });
const visitor = LoginCheckFailure();

describe('session guards', () => {
  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideStore(appReducers),
        provideRouter([
          { path: 'fr/login', canActivate: [LoggedOutGuard], component: PageComponent },
          { path: 'fr/account', canActivate: [LoggedInGuard], component: PageComponent },
          { path: '**', component: PageComponent },
        ]),
      ],
    }),
  );

  // `r` holds a whole address, encoded once more as a query value. In the catalog row, reading `r`
  // turns `%253D` into `%3D`, so the page's own parameter keeps its encoding. Addresses of another
  // host, with or without a scheme, are dropped in favour of the member's home.
  it.each([
    [member, '/fr/account?x=1', '/fr/account?x=1'],
    [visitor, '/fr/account?x=1', '/?r=%2Ffr%2Faccount%3Fx%3D1'],
    [visitor, '/fr/login?r=%2Ffr%2Faccount', '/fr/login?r=%2Ffr%2Faccount'],
    [member, '/fr/login', '/home-connected'],
    [member, '/fr/login?r=%2Ffr%2Fcatalog%3Ftags%3Da%253Db', '/fr/catalog?tags=a%3Db'],
    [member, '/fr/login?r=%2F%2Felsewhere.test', '/home-connected'],
    [member, '/fr/login?r=https:%2F%2Felsewhere.test', '/home-connected'],
    // A return address to the sign-in page would loop.
    [member, '/fr/login?r=%2Ffr%2Flogin', '/home-connected'],
  ])('%s at %s is led to %s', async (settled, address, end) => {
    TestBed.inject(Store).dispatch(settled);
    await RouterTestingHarness.create(address);
    expect(TestBed.inject(Router).url).toBe(end);
  });

  it('wait for the sign-in check', async () => {
    const router = TestBed.inject(Router);
    // Not awaited here: the guard holds the navigation until the dispatch below, so waiting would
    // block the test.
    const opening = RouterTestingHarness.create('/fr/account');
    await new Promise((resolve) => setTimeout(resolve, 20));
    // A guard that decided on the unchecked state would have ended the navigation by now.
    expect(router.currentNavigation()).not.toBeNull();
    TestBed.inject(Store).dispatch(member);
    await opening;
    expect(router.url).toBe('/fr/account');
  });
});
