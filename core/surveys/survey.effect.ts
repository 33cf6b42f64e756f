/*
 * Turns survey actions into API requests, and their results into success or failure actions. A
 * sign-in or a welcomed new member leads to `GetCurrentSurvey`, whose success lets `SurveyService`
 * plan the dialogs. The steps that follow go through `step`, which keeps a separate queue for each
 * kind of action. Errors are caught inside the inner streams, so a failed request does not end its
 * effect.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store, type Action, type ActionCreator } from '@ngrx/store';
import {
  catchError,
  concatMap,
  filter,
  map,
  of,
  switchMap,
  tap,
  withLatestFrom,
  type Observable,
} from 'rxjs';
import { answerOf } from '../api/api-answer';
import { MemberWelcomed } from '../registration/register.actions';
import { duringSession } from '../session/during-session';
import { MemberArrived, type WayIn } from '../session/user.actions';
import { selectJwt, selectPreview } from '../session/user.selectors';
import {
  AnswerOptinQuestion,
  AnswerOptinQuestionFailure,
  AnswerOptinQuestionSuccess,
  AnswerSurveyQuestion,
  AnswerSurveyQuestionFailure,
  AnswerSurveyQuestionSuccess,
  GetCurrentSurvey,
  GetCurrentSurveyFailure,
  GetCurrentSurveySuccess,
  NavigateSurvey,
  NavigateSurveyFailure,
  NavigateSurveySuccess,
  NeverShowSurveyAgain,
  NeverShowSurveyAgainFailure,
  NeverShowSurveyAgainSuccess,
  SetSurveyDisplayed,
  SetSurveyDisplayedFailure,
  SetSurveyDisplayedSuccess,
} from './survey.actions';
import type { SurveyId } from './survey.model';
import { selectCurrentSurvey } from './survey.selectors';
import { SurveyService } from './survey.service';

/** Sign-ins without a survey. After a registration, `MemberWelcomed` requests it. */
const WAYS_WITHOUT_SURVEY: readonly WayIn[] = ['teaser', 'registration'];

/** Requests the survey after a sign-in, and saves every step of it. */
@Injectable()
export class SurveyEffect {
  /**
   * `step` reads these fields while the effects below are being initialised, so they have to stay
   * above them.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly surveys = inject(SurveyService);

  private readonly isPreview = this.store.selectSignal(selectPreview);

  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => !WAYS_WITHOUT_SURVEY.includes(way)),
      map(() => GetCurrentSurvey()),
    ),
  );

  readonly welcome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberWelcomed),
      map(() => GetCurrentSurvey(true)),
    ),
  );

  /** A newer request replaces a pending one. Partner previews show no survey. */
  readonly getCurrent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetCurrentSurvey),
      switchMap(({ payload: immediate }) =>
        this.surveys.getCurrent().pipe(
          catchError(() => of(null)),
          map((survey) => {
            // Checked when the answer arrives, so a preview that began during the request counts
            // too. With no survey and `immediate` false, neither banners nor the dialog for an
            // answered survey can follow.
            if (this.isPreview()) {
              return GetCurrentSurveyFailure({ survey: null, immediate: false });
            }
            // An answered survey travels with the failure because the reducer takes its banners
            // from there and `getCurrentFailure$` reads `is_answered`. A failed request arrives
            // here as null.
            return survey && !survey.is_answered
              ? GetCurrentSurveySuccess({ survey, immediate })
              : GetCurrentSurveyFailure({ survey, immediate });
          }),
          duringSession(this.store),
        ),
      ),
    ),
  );

  /**
   * Reducers run before effects receive the action, so `setupSurvey` already finds the new survey
   * in the store. Without `dispatch: false`, the action that `tap` passes on would be dispatched
   * again, in an endless loop.
   */
  readonly getCurrentSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GetCurrentSurveySuccess),
        tap(({ payload: { immediate } }) => this.surveys.setupSurvey(immediate)),
      ),
    { dispatch: false },
  );

  readonly getCurrentFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GetCurrentSurveyFailure),
        filter(({ payload: { survey, immediate } }) => immediate && !!survey?.is_answered),
        tap(() => this.surveys.openSurveyAnsweredModal()),
      ),
    { dispatch: false },
  );

  readonly setDisplayed$ = this.step(SetSurveyDisplayed, (id) =>
    this.surveys.setDisplayed(id).pipe(
      map(() => SetSurveyDisplayedSuccess()),
      catchError(() => of(SetSurveyDisplayedFailure())),
    ),
  );

  /**
   * Both outcomes carry `hintId` on: the reducer marks the found hint by it, and
   * `SurveyService.answer` skips results that have one.
   */
  readonly answerQuestion$ = this.step(AnswerSurveyQuestion, (id, { payload, hintId }) =>
    this.surveys.saveAnswers(id, payload).pipe(
      map((content) => AnswerSurveyQuestionSuccess(content, hintId)),
      catchError((error: unknown) => of(AnswerSurveyQuestionFailure(answerOf(error), hintId))),
    ),
  );

  readonly navigate$ = this.step(NavigateSurvey, (id, { payload: { questionId, navigation } }) =>
    this.surveys.navigate(id, questionId, navigation).pipe(
      map((content) => NavigateSurveySuccess(content ?? {})),
      catchError(() => of(NavigateSurveyFailure())),
    ),
  );

  readonly neverShowAgain$ = this.step(NeverShowSurveyAgain, (id) =>
    this.surveys.setNeverAgain(id).pipe(
      map(() => NeverShowSurveyAgainSuccess()),
      catchError(() => of(NeverShowSurveyAgainFailure())),
    ),
  );

  readonly answerOptinQuestion$ = this.step(AnswerOptinQuestion, (id, { payload }) =>
    this.surveys.setWantAcceptOptin(id, payload).pipe(
      map(() => AnswerOptinQuestionSuccess()),
      catchError(() => of(AnswerOptinQuestionFailure())),
    ),
  );

  /**
   * Sends one request after the other, each for the survey that was current at that step. The end of the
   * session drops the queue.
   */
  private step<Step extends ActionCreator>(
    step: Step,
    send: (surveyId: SurveyId, action: ReturnType<Step>) => Observable<Action>,
  ) {
    // A change of the token makes `switchMap` drop the running request and the waiting steps.
    // `withLatestFrom` stands before `concatMap`, so the survey is taken when the action arrives,
    // not when its turn comes: a step queued for survey 5 still goes out for 5 after survey 6 has
    // replaced it. A survey without an id, such as the banners of an answered one, sends nothing.
    return createEffect(() =>
      this.store.select(selectJwt).pipe(
        switchMap(() =>
          this.actions$.pipe(
            ofType(step),
            withLatestFrom(this.store.select(selectCurrentSurvey)),
            concatMap(([action, survey]) =>
              survey?.id === undefined ? [] : send(survey.id, action as ReturnType<Step>),
            ),
          ),
        ),
      ),
    );
  }
}
