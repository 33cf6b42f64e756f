/*
 * Shows the picture of the current hint as a button and, once it is found, the survey's text above
 * it. The inherited class supplies the signals and `findHint`; this one adds the markup and the
 * position on the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultSurveyHintComponent } from '@core/surveys/survey-hint.component';

@Component({
  selector: 'app-survey-hint',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (hint(); as hint) {
      <div class="hint" [class]="places[hint.location?.state ?? '']">
        <div role="status">
          @if (isFoundTextDisplayed()) {
            <div class="found" [innerHTML]="survey()?.hint_found_text"></div>
          }
        </div>
        <button type="button" [attr.aria-disabled]="isFoundTextDisplayed()" (click)="findHint()">
          <img alt="survey hint" [attr.src]="hint.file" />
        </button>
      </div>
    }
  `,
  styleUrl: './survey-hint.component.scss',
})
export class SurveyHintComponent extends DefaultSurveyHintComponent {
  /**
   * Keys are the `location.state` values of hints. A state without an entry gives undefined, and
   * so no extra class.
   */
  protected readonly places: Readonly<Record<string, string>> = {
    homeConnected: 'hint_page_home',
    'categories.selection': 'hint_page_catalog',
    'account.list': 'hint_page_account',
    partner: 'hint_page_partner',
  };
}
