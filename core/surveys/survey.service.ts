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
import { asQuestion, asSavedAnswer, asSurvey } from './survey-readers';
import type { Survey, SurveyAnswer, SurveyQuestion, SurveyId } from './survey.model';
import type { SurveyState } from './survey.reducer';
import { selectSurvey } from './survey.selectors';

const asCurrent = asRecord<{ survey?: Survey | null }>({ survey: asOptional(asSurvey) });
const asShownQuestion = asRecord<{ question?: SurveyQuestion | null }>({
  question: asOptional(asQuestion),
});

/** Results of the dialogs; undefined for a dismissed one, which ends the survey. */
export interface SurveyWelcomeResult {
  showFirstQuestion: boolean;
}
export interface SurveyQuestionResult {
  showThanksText: boolean;
}

type End = Action & { payload?: unknown; hintId?: SurveyId };

/**
 * Opens the dialogs of the current survey, in their order. The store holds the survey and its current
 * question.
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

  saveAnswers(surveyId: SurveyId, answers: readonly SurveyAnswer[]) {
    const body = { surveyId, answers };
    return this.api.post('/survey/answers', body, asSavedAnswer);
  }

  navigate(surveyId: SurveyId, questionId: SurveyId, navigation: 'previous') {
    const body = { surveyId, questionId, navigation };
    return this.api.post('/survey/navigation', body, asContent(asOptional(asShownQuestion)));
  }

  setDisplayed(surveyId: SurveyId): Observable<unknown> {
    return this.api.post('/survey/displayed', { surveyId }, asAccepted);
  }

  setNeverAgain(surveyId: SurveyId): Observable<unknown> {
    return this.api.post('/survey/never_again', { surveyId }, asAccepted);
  }

  /** Saves the newsletter consent. Without one, only reports that the member has started. */
  setWantAcceptOptin(surveyId: SurveyId, wantAcceptOptin?: boolean): Observable<unknown> {
    const body = { surveyId, wantAcceptOptin };
    return this.api.post('/survey/want_accept_optin', body, asAccepted);
  }

  /** Saves answers and completes with the request. */
  answer(answers: SurveyAnswer[]): Observable<null> {
    return this.outcome(
      AnswerSurveyQuestion(answers),
      AnswerSurveyQuestionSuccess.type,
      AnswerSurveyQuestionFailure.type,
    );
  }

  /** Goes back to the question before the given one. */
  goBack(questionId: SurveyId): Observable<null> {
    return this.outcome(
      NavigateSurvey({ questionId, navigation: 'previous' }),
      NavigateSurveySuccess.type,
      NavigateSurveyFailure.type,
    );
  }

  /** Never shows the survey again. */
  decline(): Observable<null> {
    return this.outcome(
      NeverShowSurveyAgain(),
      NeverShowSurveyAgainSuccess.type,
      NeverShowSurveyAgainFailure.type,
    );
  }

  /**
   * Opens the survey at once or after some navigations, as its display rules say. A newer check, an answer, a
   * refusal or a sign-out cancels it.
   */
  setupSurvey(immediate = false): void {
    const { currentSurvey: survey } = this.state();
    if (!survey || !isOpen(this.state(), survey)) return;
    const { dont_ask_anymore, nb_page_before = 0, should_show } = survey;
    if (dont_ask_anymore && !immediate) return;
    const isDue = immediate || (nb_page_before === 0 && should_show);
    const moment$: Observable<unknown> = isDue
      ? of(null)
      : afterNavigations(this.router, nb_page_before);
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

  /** Opens the first dialog. A started hint hunt has none. */
  openSurveyModal(survey: Survey): void {
    const hasBegun = survey.type === 'hint' && !!survey.questions_details?.countQuestionsAnswered;
    if (hasBegun && !survey.skip_welcome_text) return;
    this.store.dispatch(SetSurveyDisplayed());
    if (survey.skip_welcome_text) this.openSurveyQuestionModal();
    else this.openSurveyWelcomeModal();
  }

  /** Without a welcome text, opens the first question. A hint hunt starts without a question. */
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

  /** Opens the thanks if no question is left. */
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

  /** Requests the next survey when the dialog closes. */
  openSurveyThanksModal(): void {
    this.open('surveyThanks', 'survey_thanks_modal').subscribe(() => {
      if (this.state().currentSurvey) this.store.dispatch(GetCurrentSurvey());
    });
  }

  openSurveyAnsweredModal(): void {
    this.open('surveyAnswered', 'survey_answered_modal');
  }

  /** Replaces an open dialog. The dialog closes with its survey, as at sign-out. */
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
      // Ignores the answers that report hints.
      filter(({ type, hintId }: End) => [success, failure].includes(type) && hintId === undefined),
      take(1),
      map(({ type, payload }) => {
        if (type === failure) throw new HttpErrorResponse({ error: payload });
        return null;
      }),
    );
  }
}

/** Emits once after this number of navigations. */
const afterNavigations = (router: Router, count: number) =>
  count > 0 ? openedPages(router).pipe(skip(count - 1), take(1)) : EMPTY;

/** Whether the survey is still current and not finished. */
function isOpen({ currentSurvey, currentQuestion }: SurveyState, survey: Survey): boolean {
  return (
    currentSurvey?.id !== undefined &&
    currentSurvey.id === survey.id &&
    (!survey.first_question || !!currentQuestion) &&
    !areAllHintsFound(currentSurvey)
  );
}
