import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectCurrentSurvey } from './survey.selectors';

/** Shown when the member opens a survey that they have answered. */
@Component({
  selector: 'core-survey-answered',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyAnsweredComponent {
  protected readonly survey = inject(Store).selectSignal(selectCurrentSurvey);
}
