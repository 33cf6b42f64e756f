/*
 * Adds effect classes to the running effects once the state says that someone is logged in.
 * Actions that pass during the fetch are collected, then replayed through an `Actions` that merges
 * them with the live stream and that the new effects receive by injection.
 */
import {
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  provideEnvironmentInitializer,
  type EnvironmentProviders,
  type Type,
} from '@angular/core';
import { Actions, EffectSources } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import { first, merge, queueScheduler, Subject } from 'rxjs';
import { selectLoggedIn } from '../session/user.selectors';

/**
 * Lazy-loads the effects that only members need, once someone is signed in. They receive all
 * actions since the start.
 */
export const provideMemberEffects = (
  fetch: () => Promise<readonly Type<unknown>[]>,
): EnvironmentProviders =>
  provideEnvironmentInitializer(() => {
    const actions$ = inject(Actions);
    const parent = inject(EnvironmentInjector);
    const sources = inject(EffectSources);

    const start = async () => {
      const missed: Action[] = [];
      // The store updates its state before it passes the action on, so this subscription still
      // catches the sign-in action.
      const listening = actions$.subscribe((action) => missed.push(action));
      const effects = await fetch().finally(() => listening.unsubscribe());

      const missed$ = new Subject<Action>();
      const heard = { provide: Actions, useValue: new Actions(merge(missed$, actions$)) };
      const injector = createEnvironmentInjector([heard, ...effects], parent);
      // Must precede the replay, because `missed$` keeps nothing for late subscribers.
      effects.forEach((effect) => sources.addEffects(injector.get(effect)));
      // Queued like any action that an effect dispatches.
      queueScheduler.schedule(() => missed.forEach((action) => missed$.next(action)));
    };
    inject(Store).select(selectLoggedIn).pipe(first(Boolean)).subscribe(start);
  });
