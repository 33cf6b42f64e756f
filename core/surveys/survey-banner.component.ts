import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { GetCurrentSurvey } from './survey.actions';
import { selectCurrentSurvey } from './survey.selectors';

/** Banner of the current survey, also of an answered one. */
@Component({
  selector: 'core-survey-banner',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyBannerComponent {
  private readonly store = inject(Store);
  private readonly survey = this.store.selectSignal(selectCurrentSurvey);

  /** For clients that also show the narrow banner */
  readonly isBannerMobile = input(false);

  protected readonly banner = computed(() => this.survey()?.banner);
  protected readonly bannerMobile = computed(() => this.survey()?.banner_mobile);

  protected openSurveyModal(): void {
    this.store.dispatch(GetCurrentSurvey(true));
  }
}
