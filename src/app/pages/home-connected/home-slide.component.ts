/*
 * Renders one slide: a picture with a narrow-screen variant, then at most one panel. A slide
 * flagged as survey gets a fixed set of catalogue texts, and its button merely tells the parent
 * through an output. Any other slide shows its own title, subtitle and link, each when filled in,
 * and gets no panel if the three are empty. The survey flag is tested first, so on a survey slide
 * the data's subtitle and link are ignored, and its title affects just the panel's class and the
 * picture's alternative text.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TrackingDirective } from '@core/consent/tracking.directive';
import type { HomeSlide } from '@core/content/home-connected.component';
import { TextDirective } from '@core/editors/text.directive';
import { ENVIRONMENT } from '@core/programme/environment';

/** A slide of the home: a picture, with an optional text panel. */
@Component({
  selector: 'app-home-slide',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LinkDirective, TextDirective, TrackingDirective, TranslatePipe],
  template: `
    @let shown = slide();
    <picture>
      @if (shown.pics_small) {
        <source media="(width < 768px)" [attr.srcset]="shown.pics_small" />
      }
      <img [alt]="shown.title ? '' : 'slide 1'" [src]="shown.pics" />
    </picture>
    @if (shown.isSurvey) {
      <div class="panel" [class.is-clear]="!shown.title">
        <h2 coreText="ZELBO.event-survey.title"></h2>
        <p class="subtitle"><span coreText="ZELBO.event-survey.subtitle"></span></p>
        <p class="more">
          <span coreText="ZELBO.event-survey.description"></span>&ngsp;
          <a
            target="_blank"
            rel="noopener"
            [href]="documents + ('ZELBO.survey.question.infos.pdf' | translate) + '.pdf'"
            ><span coreText="ZELBO.event-survey.link"></span
          ></a>
        </p>
        <button type="button" class="btn btn-accent" (click)="surveyOpened.emit()">
          <span coreText="ZELBO.event-survey.cta"></span>
        </button>
      </div>
    } @else if (shown.title || shown.subtitle || shown.cta) {
      <div class="panel">
        @if (shown.title) {
          <h2 [innerHTML]="shown.title | translate"></h2>
        }
        @if (shown.subtitle) {
          <p class="subtitle" [innerHTML]="shown.subtitle | translate"></p>
        }
        @if (shown.cta) {
          <a
            coreLink
            class="btn btn-accent"
            coreTracking="Nav_10"
            [href]="shown.link"
            [trackingKValue]="shown.link"
            [trackingValue]="{ imageUrl: shown.pics, targetUrl: shown.link }"
            ><span [innerHTML]="shown.cta"></span
          ></a>
        }
      </div>
    }
  `,
  styleUrl: './home-slide.component.scss',
})
export class HomeSlideComponent {
  /**
   * The parent must bind it, as Angular throws when a required input is read unset. A title
   * empties the picture's alternative text, while a slide without one falls back to 'slide 1'.
   */
  readonly slide = input.required<HomeSlide>();
  /**
   * Carries no value: the parent decides what opening the survey means.
   */
  readonly surveyOpened = output();

  /**
   * Ends with a slash because the template appends the translated file name and then '.pdf'.
   */
  protected readonly documents = `${inject(ENVIRONMENT).documentsUrl}/medias/upload/download_file/`;
}
