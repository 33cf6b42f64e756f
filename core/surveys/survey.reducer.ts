import { createReducer, on } from '@ngrx/store';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import {
  AnswerSurveyQuestionSuccess,
  GetCurrentSurvey,
  GetCurrentSurveyFailure,
  GetCurrentSurveySuccess,
  NavigateSurveySuccess,
  NeverShowSurveyAgainSuccess,
  WriteSurveyText,
} from './survey.actions';
import type { Survey, SurveyQuestion, SurveyId } from './survey.model';

export interface SurveyState {
  /** The request for the current survey has ended. */
  currentSurveyChecked: boolean;
  currentSurvey?: Survey;
  currentQuestion?: SurveyQuestion | null;
  /** What the member has written, sent or not, by `textKey`: the API does not return it with the question. */
  texts?: Readonly<Record<string, string>>;
}

export const textKey = (survey: Survey | undefined, questionId: SurveyId): string =>
  `${survey?.id}-${questionId}`;

const initialState: SurveyState = { currentSurveyChecked: false };

export const surveyReducers = createReducer(
  initialState,
  on(GetCurrentSurvey, (state): SurveyState => ({ ...state, currentSurveyChecked: false })),
  on(GetCurrentSurveySuccess, ({ texts }, { payload: { survey } }): SurveyState => ({
    texts,
    currentSurveyChecked: true,
    currentSurvey: survey,
    currentQuestion: survey.first_question,
  })),
  on(GetCurrentSurveyFailure, ({ texts }, { payload }): SurveyState => ({
    texts,
    currentSurveyChecked: true,
    currentSurvey: bannersOf(payload.survey),
  })),
  on(WriteSurveyText, (state, { payload }): SurveyState =>
    state.currentQuestion
      ? {
          ...state,
          texts: {
            ...state.texts,
            [textKey(state.currentSurvey, state.currentQuestion.id)]: payload,
          },
        }
      : state,
  ),
  on(AnswerSurveyQuestionSuccess, (state, { payload, hintId }): SurveyState => {
    const survey = state.currentSurvey;
    // The member has signed out meanwhile.
    if (!survey) return state;
    // A hint hunt keeps its question until all hints are found.
    if (survey.type === 'hint') return { ...state, currentSurvey: withFound(survey, hintId) };
    return {
      ...state,
      currentSurvey: { ...withAnswered(survey, 1), hints: undefined },
      currentQuestion: payload.next_question,
    };
  }),
  on(NavigateSurveySuccess, (state, { payload }): SurveyState =>
    state.currentSurvey
      ? {
          ...state,
          currentSurvey: withAnswered(state.currentSurvey, -1),
          currentQuestion: payload.question,
        }
      : state,
  ),
  on(NeverShowSurveyAgainSuccess, (): SurveyState => ({ currentSurveyChecked: true })),
  // The next member must not see this survey.
  on(LogoutSuccess, OAuthLogoutSuccess, (): SurveyState => initialState),
);

function bannersOf(survey: Survey | null): Survey {
  return { banner: survey?.banner, banner_mobile: survey?.banner_mobile };
}

function withAnswered(survey: Survey, change: 1 | -1): Survey {
  const details = survey.questions_details;
  return {
    ...survey,
    questions_details: {
      ...details,
      countQuestionsAnswered: (details?.countQuestionsAnswered ?? 0) + change,
    },
  };
}

/** Counts each hint once. The start of the hunt and its question do not count. */
function withFound(survey: Survey, foundId?: SurveyId): Survey {
  const hints = Object.entries(survey.hints ?? {});
  const isNew = hints.some(([, { id, answered }]) => id === foundId && !answered);
  return {
    ...(isNew ? withAnswered(survey, 1) : survey),
    hints: Object.fromEntries(
      hints.map(([key, hint]) => [
        key,
        { ...hint, answered: hint.answered || hint.id === foundId },
      ]),
    ),
  };
}
