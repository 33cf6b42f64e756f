import { createAction } from '@ngrx/store';
import type { ApiAnswer } from '../api/api-answer';
import type { Survey, SurveyAnswer, SurveyQuestion, SurveyId } from './survey.model';

/** With true, the survey opens at once and ignores its display rules. */
export const GetCurrentSurvey = createAction('[Survey] Get Current', (payload = false) => ({
  payload,
}));
export const GetCurrentSurveySuccess = createAction(
  '[Survey] Get Current Success',
  (payload: { survey: Survey; immediate: boolean }) => ({ payload }),
);
/** No survey, a failed request, or a survey that the member has answered, of which the banners stay */
export const GetCurrentSurveyFailure = createAction(
  '[Survey] Get Current Failure',
  (payload: { survey: Survey | null; immediate: boolean }) => ({ payload }),
);

export const SetSurveyDisplayed = createAction('[Survey] Set Displayed');
export const SetSurveyDisplayedSuccess = createAction('[Survey] Set Displayed Success');
export const SetSurveyDisplayedFailure = createAction('[Survey] Set Displayed Failure');

/** The member changes the text that answers the current question. */
export const WriteSurveyText = createAction('[Survey] Write Text', (payload: string) => ({
  payload,
}));

/** `hintId` is set when the answer reports a found hint. */
export const AnswerSurveyQuestion = createAction(
  '[Survey] Answer',
  (payload: SurveyAnswer[], hintId?: SurveyId) => ({ payload, hintId }),
);
export const AnswerSurveyQuestionSuccess = createAction(
  '[Survey] Answer Question Success',
  (payload: { next_question?: SurveyQuestion | null }, hintId?: SurveyId) => ({ payload, hintId }),
);
export const AnswerSurveyQuestionFailure = createAction(
  '[Survey] Answer Question Failure',
  /** The API's answer, if any */
  (payload: ApiAnswer | null, hintId?: SurveyId) => ({ payload, hintId }),
);

export const NavigateSurvey = createAction(
  '[Survey] Navigate',
  (payload: { questionId: SurveyId; navigation: 'previous' }) => ({ payload }),
);
export const NavigateSurveySuccess = createAction(
  '[Survey] Navigate Success',
  (payload: { question?: SurveyQuestion | null }) => ({ payload }),
);
export const NavigateSurveyFailure = createAction('[Survey] Navigate Failure');

export const NeverShowSurveyAgain = createAction('[Survey] Never Show Again');
export const NeverShowSurveyAgainSuccess = createAction('[Survey] Never Show Again Success');
export const NeverShowSurveyAgainFailure = createAction('[Survey] Never Show Again Failure');

export const AnswerOptinQuestion = createAction(
  '[Survey] Answer Optin Question',
  (payload?: boolean) => ({ payload }),
);
export const AnswerOptinQuestionSuccess = createAction('[Survey] Answer Optin Question Success');
export const AnswerOptinQuestionFailure = createAction('[Survey] Answer Optin Question Failure');
