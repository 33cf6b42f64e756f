import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map } from 'rxjs';
import { MemberArrived } from '../session/user.actions';
import { GetCurrentSurvey } from './survey.actions';

/** Asks whether there is a survey for the member who has just come in. */
@Injectable()
export class SurveyEffect {
  readonly arrival$ = createEffect((actions$ = inject(Actions)) =>
    actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => way !== 'teaser'),
      map(() => GetCurrentSurvey()),
    ),
  );
}
