import { createSelector } from '@ngrx/store';
import type { AppState } from '../startup/app-state';

export const selectSurvey = (state: AppState) => state.survey;
export const selectCurrentSurvey = createSelector(selectSurvey, (survey) => survey.currentSurvey);
