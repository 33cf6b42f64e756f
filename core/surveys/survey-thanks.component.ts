import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { isAbsoluteUrl } from '../addresses/address';
import { selectCurrentSurvey } from './survey.selectors';

/** Thanks a member who has been through the survey. */
@Component({
  selector: 'core-survey-thanks',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyThanksComponent {
  protected readonly survey = inject(Store).selectSignal(selectCurrentSurvey);
  /** The link of the thanks leads out of the site. */
  protected readonly isExternalLink = computed(() =>
    isAbsoluteUrl(this.survey()?.thanks_link ?? ''),
  );
}
