import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map } from 'rxjs';
import { MemberWelcomed } from '../registration/register.actions';
import { MemberArrived, type WayIn } from '../session/user.actions';
import { GetCurrentSurvey } from './survey.actions';

/** Who only looks round is asked nothing; who has just joined, once the welcome is over. */
const SPARED: readonly WayIn[] = ['teaser', 'registration'];

/** Asks whether there is a survey for the member who has just come in. */
@Injectable()
export class SurveyEffect {
  readonly arrival$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => !SPARED.includes(way)),
      map(() => GetCurrentSurvey()),
    ),
  );

  readonly welcome$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(MemberWelcomed),
      map(() => GetCurrentSurvey(true)),
    ),
  );
}
