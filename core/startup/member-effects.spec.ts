/*
 * Checks that effects fetched after sign-in still hear the sign-in action and those that follow,
 * in order, and that they are fetched once. `LateEffect` records what it hears and answers each
 * arrival with a cart action, which must come back to it through the store.
 */
import { inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, createEffect, ofType, provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { map, tap } from 'rxjs';
import { GetCart } from '../cart/cart.actions';
import { LoginCheckSuccess } from '../session/login.actions';
import { MemberArrived } from '../session/user.actions';
import { appReducers } from './app-reducers';
import { provideMemberEffects } from './member-effects';

const heard: string[] = [];

@Injectable()
class LateEffect {
  private readonly actions$ = inject(Actions);

  /**
   * Subscribed ahead of `cart$`, so `GetCart` would be recorded before the arrival that caused it
   * if its dispatch were not queued.
   */
  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      map(() => GetCart()),
    ),
  );

  readonly cart$ = createEffect(() => this.actions$.pipe(tap(({ type }) => heard.push(type))), {
    dispatch: false,
  });
}

it("loads the members' effects after sign-in, and replays earlier actions", async () => {
  const fetch = vi.fn(() => Promise.resolve([LateEffect]));
  TestBed.configureTestingModule({
    providers: [provideStore(appReducers), provideEffects(), provideMemberEffects(fetch)],
  });
  const store = TestBed.inject(Store);
  // Gives a fetch that wrongly starts at once the chance to show.
  await Promise.resolve();
  expect(fetch).not.toHaveBeenCalled();

  store.dispatch(LoginCheckSuccess({ user: null, token: 'a.b.c' }));
  store.dispatch(MemberArrived({ way: 'stored-session' }));
  await vi.waitFor(() => expect(heard).toContain(GetCart.type));
  store.dispatch(MemberArrived({ way: 'password' }));
  expect(heard).toEqual([
    LoginCheckSuccess.type,
    MemberArrived.type,
    GetCart.type,
    MemberArrived.type,
    GetCart.type,
  ]);
  expect(fetch).toHaveBeenCalledOnce();
});
