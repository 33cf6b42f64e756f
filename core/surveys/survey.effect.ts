import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Actions, createEffect, EffectSources, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, defer, filter, map, of, switchMap } from 'rxjs';
import { MemberWelcomed } from '../registration/register.actions';
import { duringSession } from '../session/during-session';
import { MemberArrived, type WayIn } from '../session/user.actions';
import { GetCurrentSurvey, GetCurrentSurveyFailure } from './survey.actions';

/** Who only looks round is asked nothing; who has just joined, once the welcome is over. */
const SPARED: readonly WayIn[] = ['teaser', 'registration'];

/**
 * Asks whether there is a survey for the member who has just come in. Visitors never need the rest: it
 * is fetched with the first question about a survey.
 */
@Injectable()
export class SurveyEffect {
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);
  private readonly sources = inject(EffectSources);
  private readonly store = inject(Store);

  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => !SPARED.includes(way)),
      map(() => GetCurrentSurvey()),
    ),
  );

  readonly welcome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberWelcomed),
      map(() => GetCurrentSurvey(true)),
    ),
  );

  /** Of two questions, only the later one is answered. */
  readonly getCurrent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetCurrentSurvey),
      switchMap(({ payload: immediate }) =>
        defer(() => import('./survey-steps.effect')).pipe(
          switchMap(({ SurveyStepsEffect }) => {
            const steps = this.injector.get(SurveyStepsEffect);
            this.sources.addEffects(steps);
            return steps.check(immediate);
          }),
          catchError((error: unknown) => {
            this.errorHandler.handleError(error);
            return of(GetCurrentSurveyFailure({ survey: null, immediate }));
          }),
          duringSession(this.store),
        ),
      ),
    ),
  );
}
