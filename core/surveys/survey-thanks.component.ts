/*
 * Gives the view of the closing dialog the current survey from the store, and works out anew
 * whether its thanks link is an absolute address when the survey changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { isAbsoluteUrl } from '../addresses/address';
import { selectCurrentSurvey } from './survey.selectors';

/** Last dialog of a survey. */
@Component({
  selector: 'core-survey-thanks',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyThanksComponent {
  protected readonly survey = inject(Store).selectSignal(selectCurrentSurvey);
  protected readonly isExternalLink = computed(() =>
    isAbsoluteUrl(this.survey()?.thanks_link ?? ''),
  );
}
