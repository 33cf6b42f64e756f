import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectCurrentSurvey } from './survey.selectors';

/** For a member who asks for a survey that they have been through. Only its banners are left of it. */
@Component({
  selector: 'core-survey-answered',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyAnsweredComponent {
  protected readonly survey = inject(Store).selectSignal(selectCurrentSurvey);
}
