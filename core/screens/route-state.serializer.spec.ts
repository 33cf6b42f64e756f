/*
 * Runs a real router with the store attached and compares the two sides after three navigations.
 * The router's own snapshot must still hold the component class, and the store's copy must show
 * the last URL and the remaining data. An error that reaches Angular's `ErrorHandler` during this
 * fails the test.
 */
import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouterLink } from '@angular/router';
import { provideRouterStore } from '@ngrx/router-store';
import { provideStore, Store } from '@ngrx/store';
import { appReducers } from '../startup/app-reducers';
import type { AppState } from '../startup/app-reducers';
import { RouteStateSerializer } from './route-state.serializer';

/** In development, the store freezes its state. A frozen component class would break. */
class Screen {
  /**
   * Gives a deep freeze a way from this class, through the array, to Angular's own `RouterLink`.
   */
  static readonly parts = [RouterLink];
}

@Component({ template: '' })
class Page {}

it('keeps component classes out of the store', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        {
          path: 'fr/faq',
          component: Page,
          data: { key: 'page' },
          resolve: { screen: () => Screen },
        },
      ]),
      provideStore(appReducers),
      provideRouterStore({ serializer: RouteStateSerializer }),
      {
        provide: ErrorHandler,
        useValue: { handleError: (error: unknown) => expect.fail(`${error}`) },
      },
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/fr/faq');
  // A cancelled navigation leaves the open page in the store.
  void router.navigateByUrl('/fr/faq?open=2');
  // Starts while the navigation to `?open=2` is still running and so supersedes it.
  await router.navigateByUrl('/fr/faq?open=3');

  // The serializer has to work on a copy: deleting `screen` from the router's own data would fail
  // here.
  expect(router.routerState.snapshot.root.firstChild?.data).toEqual({
    key: 'page',
    screen: Screen,
  });
  expect(Object.isFrozen(Screen)).toBe(false);
  const { state } = TestBed.inject<Store<AppState>>(Store).selectSignal(({ router }) => router)();
  expect(state).toMatchObject({
    url: '/fr/faq?open=3',
    root: { firstChild: { data: { key: 'page' } } },
  });
});
