import { createReducer, on } from '@ngrx/store';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import {
  AnswerSurveyQuestionSuccess,
  GetCurrentSurvey,
  GetCurrentSurveyFailure,
  GetCurrentSurveySuccess,
  NavigateSurveySuccess,
  NeverShowSurveyAgainSuccess,
} from './survey.actions';
import type { Survey, SurveyQuestion } from './survey.model';

export interface SurveyState {
  /** True once the current survey has been asked for and answered. */
  currentSurveyChecked: boolean;
  currentSurvey?: Survey;
  currentQuestion?: SurveyQuestion | null;
}

const initialState: SurveyState = { currentSurveyChecked: false };

export const surveyReducers = createReducer(
  initialState,
  on(GetCurrentSurvey, (state): SurveyState => ({ ...state, currentSurveyChecked: false })),
  on(GetCurrentSurveySuccess, (_, { payload: { survey } }): SurveyState => ({
    currentSurveyChecked: true,
    currentSurvey: survey,
    currentQuestion: survey.first_question,
  })),
  on(GetCurrentSurveyFailure, (_, { payload }): SurveyState => ({
    currentSurveyChecked: true,
    currentSurvey: bannersOf(payload.survey),
  })),
  on(AnswerSurveyQuestionSuccess, (state, { payload, hintId }): SurveyState => {
    const survey = state.currentSurvey;
    // The member has signed out while the answer was on its way.
    if (!survey) return state;
    // A hint hunt keeps its participation question ready until every hint is found.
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
  // The next member on this page must never meet the survey of the last one.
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

/** Each hint counts once, and nothing else counts: not the start of the hunt, nor the last question. */
function withFound(survey: Survey, foundId?: number): Survey {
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
