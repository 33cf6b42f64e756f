/*
 * Reads the survey state for components, effects and services. The other selectors build on
 * `selectSurvey`, directly or through `selectCurrentSurvey`, so they need the state registered
 * under "survey".
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { textKey, type SurveyState } from './survey.reducer';

export const selectSurvey = createFeatureSelector<SurveyState>('survey');
export const selectCurrentSurvey = createSelector(selectSurvey, (survey) => survey.currentSurvey);
export const selectCurrentQuestion = createSelector(
  selectSurvey,
  (survey) => survey.currentQuestion,
);
/** What the member has written for the current question */
export const selectCurrentText = createSelector(
  selectSurvey,
  ({ currentSurvey, currentQuestion, texts }) =>
    currentQuestion && texts?.[textKey(currentSurvey, currentQuestion.id)],
);
/**
 * Gives 0 without a survey and also for one that carries no count yet.
 */
export const selectCountQuestionsAnswered = createSelector(
  selectCurrentSurvey,
  (survey) => survey?.questions_details?.countQuestionsAnswered ?? 0,
);

/** The current survey if it is a hint hunt */
export const selectHintHunt = createSelector(selectCurrentSurvey, (survey) =>
  survey?.type === 'hint' ? survey : undefined,
);
