/*
 * Shows the survey's picture across the full width, or nothing if banner() is empty.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultSurveyBannerComponent } from '@core/surveys/survey-banner.component';

/**
 * The empty alt text makes screen readers skip the picture.
 */
@Component({
  selector: 'app-survey-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (banner(); as picture) {
      <img alt="" [src]="picture" />
    }
  `,
  styles: `
    :host,
    img {
      display: block;
      width: 100%;
    }
  `,
})
export class SurveyBannerComponent extends DefaultSurveyBannerComponent {}
