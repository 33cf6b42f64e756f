import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { AuthenticationService } from '../session/authentication.service';
import { SettingsService } from '../programme/settings.service';
import { GetCurrentSurvey } from '../surveys/survey.actions';
import { selectCurrentSurvey } from '../surveys/survey.selectors';
import { readSlides, type Slide } from './slides';

/** The current survey, then the programme's promotions. */
@Component({
  selector: 'core-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSliderComponent {
  private readonly store = inject(Store);

  /** Time per slide, in milliseconds */
  protected readonly defaultInterval: number = 3000;

  protected readonly isUserAuthenticated = toSignal(
    inject(AuthenticationService).isAuthenticated().pipe(map(Boolean)),
    { initialValue: false },
  );

  private readonly program = inject(SettingsService).definition;
  protected readonly programSliders = computed(() =>
    readSlides(this.program()?.webSettings.slider?.pics),
  );

  private readonly survey = this.store.selectSignal(selectCurrentSurvey);
  protected readonly surveySlider = computed<Slide | null>(() => {
    const { title = '', slider_banner: picture } = this.survey() ?? {};
    return picture ? { title, pics: picture, pics_small: picture, access: 'survey' } : null;
  });

  protected readonly sliders = computed<readonly Slide[]>(() => {
    const survey = this.surveySlider();
    return survey ? [survey, ...this.programSliders()] : this.programSliders();
  });

  /** The slide's link. Visitors get it only if its access is "offline". */
  protected addressOf({ access, link, linkQueryParams }: Slide): string | null {
    if (!link || !(access === 'offline' || this.isUserAuthenticated())) return null;
    const query = new URLSearchParams(linkQueryParams).toString();
    return query ? `${link}?${query}` : link;
  }

  protected openSurveyModal(): void {
    this.store.dispatch(GetCurrentSurvey(true));
  }
}
