import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { SurveyState } from './survey.reducer';

export const selectSurvey = createFeatureSelector<SurveyState>('survey');
export const selectCurrentSurvey = createSelector(selectSurvey, (survey) => survey.currentSurvey);
