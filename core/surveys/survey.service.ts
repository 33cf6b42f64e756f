import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import {
  EMPTY,
  filter,
  map,
  merge,
  of,
  skip,
  Subject,
  switchMap,
  take,
  takeUntil,
  type Observable,
} from 'rxjs';
import { openedPages } from '../addresses/current-url';
import { asAccepted, asContent, asOptional, asRecord } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import { injectCookiesDecided } from '../consent/cookies-decided';
import type { OverlayKey } from '../screens/template-key';
import { TemplateService } from '../screens/template.service';
import {
  AnswerSurveyQuestion,
  AnswerSurveyQuestionFailure,
  AnswerSurveyQuestionSuccess,
  GetCurrentSurvey,
  NavigateSurvey,
  NavigateSurveyFailure,
  NavigateSurveySuccess,
  NeverShowSurveyAgain,
  NeverShowSurveyAgainFailure,
  NeverShowSurveyAgainSuccess,
  SetSurveyDisplayed,
} from './survey.actions';
import { areAllHintsFound } from './hint-hunt';
import { asQuestion, asSurvey } from './survey-readers';
import type { Survey, SurveyAnswer, SurveyQuestion } from './survey.model';
import type { SurveyState } from './survey.reducer';
import { selectSurvey } from './survey.selectors';

const asCurrent = asRecord<{ survey?: Survey | null }>({ survey: asOptional(asSurvey) });
const asNextQuestion = asRecord<{ next_question?: SurveyQuestion | null }>({
  next_question: asOptional(asQuestion),
});
const asShownQuestion = asRecord<{ question?: SurveyQuestion | null }>({
  question: asOptional(asQuestion),
});

/** What the dialogs close with. Dismissed, they give nothing, and nothing follows. */
export interface SurveyWelcomeResult {
  showFirstQuestion: boolean;
}
export interface SurveyQuestionResult {
  showThanksText: boolean;
}

/** How a step has ended */
type End = Action & { payload?: unknown; hintId?: number };

/**
 * Leads the member through the current survey: when it shows, and which dialog follows which. What is
 * current, the store knows alone.
 */
@Injectable({ providedIn: 'root' })
export class SurveyService {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ProgrammeApi);
  private readonly cookiesDecided$ = injectCookiesDecided();
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  private readonly state = this.store.selectSignal(selectSurvey);
  private readonly opening$ = new Subject<void>();

  getCurrent(): Observable<Survey | null> {
    return this.api
      .post('/survey/get_current', {}, asContent(asOptional(asCurrent)))
      .pipe(map((content) => content?.survey ?? null));
  }

  saveAnswers(surveyId: number, answers: readonly SurveyAnswer[]) {
    const body = { surveyId, answers };
    return this.api.post('/survey/answers', body, asContent(asOptional(asNextQuestion)));
  }

  navigate(surveyId: number, questionId: number, navigation: 'previous') {
    const body = { surveyId, questionId, navigation };
    return this.api.post('/survey/navigation', body, asContent(asOptional(asShownQuestion)));
  }

  setDisplayed(surveyId: number): Observable<unknown> {
    return this.api.post('/survey/displayed', { surveyId }, asAccepted);
  }

  setNeverAgain(surveyId: number): Observable<unknown> {
    return this.api.post('/survey/never_again', { surveyId }, asAccepted);
  }

  /** Without a wish, the API is told that the member has begun. */
  setWantAcceptOptin(surveyId: number, wantAcceptOptin?: boolean): Observable<unknown> {
    const body = { surveyId, wantAcceptOptin };
    return this.api.post('/survey/want_accept_optin', body, asAccepted);
  }

  /** Has an answer saved, for a dialog that waits for it. Fails as the request does. */
  answer(answers: SurveyAnswer[]): Observable<null> {
    return this.outcome(
      AnswerSurveyQuestion(answers),
      AnswerSurveyQuestionSuccess.type,
      AnswerSurveyQuestionFailure.type,
    );
  }

  /** Has the question before the given one come back. */
  goBack(questionId: number): Observable<null> {
    return this.outcome(
      NavigateSurvey({ questionId, navigation: 'previous' }),
      NavigateSurveySuccess.type,
      NavigateSurveyFailure.type,
    );
  }

  /** Sends the survey away for good. */
  decline(): Observable<null> {
    return this.outcome(
      NeverShowSurveyAgain(),
      NeverShowSurveyAgainSuccess.type,
      NeverShowSurveyAgainFailure.type,
    );
  }

  /**
   * Shows the survey that a check has just found at the moment that it asks for: at once, or after some
   * more pages. A newer check, an answer, a refusal or a sign-out ends the wait.
   */
  setupSurvey(immediate = false): void {
    const { currentSurvey: survey } = this.state();
    if (!survey || !isOpen(this.state(), survey)) return;
    const { dont_ask_anymore, nb_page_before = 0, should_show } = survey;
    if (dont_ask_anymore && !immediate) return;
    const isDue = immediate || (nb_page_before === 0 && should_show);
    const moment$: Observable<unknown> = isDue
      ? of(null)
      : pagesFromNow(this.router, nb_page_before);
    const over$ = this.store
      .select(selectSurvey)
      .pipe(filter((state) => !state.currentSurveyChecked || !isOpen(state, survey)));
    moment$
      .pipe(
        switchMap(() => this.cookiesDecided$),
        takeUntil(over$),
      )
      .subscribe(() => this.openSurveyModal(this.state().currentSurvey ?? survey));
  }

  /** Opens the survey's first dialog. A hint hunt that has begun goes on without one. */
  openSurveyModal(survey: Survey): void {
    const hasBegun = survey.type === 'hint' && !!survey.questions_details?.countQuestionsAnswered;
    if (hasBegun && !survey.skip_welcome_text) return;
    this.store.dispatch(SetSurveyDisplayed());
    if (survey.skip_welcome_text) this.openSurveyQuestionModal();
    else this.openSurveyWelcomeModal();
  }

  /** Where there is no welcome, the questions begin. A hint hunt has none to begin with. */
  openSurveyWelcomeModal(): void {
    const { currentSurvey: survey } = this.state();
    if (!survey || survey.skip_welcome_text) {
      if (survey && survey.type !== 'hint') this.openSurveyQuestionModal();
      return;
    }
    this.open<SurveyWelcomeResult>('surveyWelcome', 'survey_welcome_modal').subscribe((result) => {
      if (result?.showFirstQuestion) this.openSurveyQuestionModal();
    });
  }

  /** Where nothing is left to ask, the member is thanked. */
  openSurveyQuestionModal(): void {
    if (!this.state().currentQuestion) {
      this.openSurveyThanksModal();
      return;
    }
    this.open<SurveyQuestionResult>('surveyQuestion', 'survey_question_modal').subscribe(
      (result) => {
        if (result?.showThanksText) this.openSurveyThanksModal();
      },
    );
  }

  /** However the member leaves it, there may be another survey. */
  openSurveyThanksModal(): void {
    this.open('surveyThanks', 'survey_thanks_modal').subscribe(() => {
      if (this.state().currentSurvey) this.store.dispatch(GetCurrentSurvey());
    });
  }

  openSurveyAnsweredModal(): void {
    this.open('surveyAnswered', 'survey_answered_modal');
  }

  /** One dialog at a time, the newest; it goes with its survey, so also when the member signs out. */
  private open<Result>(key: OverlayKey, panelClass: string): Observable<Result | undefined> {
    this.opening$.next();
    const dialog = this.templates.openModal<Result>(key, { panelClass });
    const gone$ = this.store
      .select(selectSurvey)
      .pipe(filter(({ currentSurvey }) => !currentSurvey));
    merge(this.opening$, gone$)
      .pipe(take(1), takeUntil(dialog.afterClosed()))
      .subscribe(() => dialog.close());
    return dialog.afterClosed();
  }

  private outcome(step: Action, success: string, failure: string): Observable<null> {
    this.store.dispatch(step);
    return this.actions$.pipe(
      // Hints are saved in between: they are no answer to a question.
      filter(({ type, hintId }: End) => [success, failure].includes(type) && hintId === undefined),
      take(1),
      map(({ type, payload }) => {
        if (type === failure) throw new HttpErrorResponse({ error: payload });
        return null;
      }),
    );
  }
}

/** Tells once when so many pages have opened. */
const pagesFromNow = (router: Router, count: number) =>
  count > 0 ? openedPages(router).pipe(skip(count - 1), take(1)) : EMPTY;

/** Whether the survey is still the member's current one, with something left to do. */
function isOpen({ currentSurvey, currentQuestion }: SurveyState, survey: Survey): boolean {
  return (
    currentSurvey?.id !== undefined &&
    currentSurvey.id === survey.id &&
    (!survey.first_question || !!currentQuestion) &&
    !areAllHintsFound(currentSurvey)
  );
}
