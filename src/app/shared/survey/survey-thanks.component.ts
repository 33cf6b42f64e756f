/*
 * Shows the closing text of the survey in a dialog, and nothing at all while there is no survey.
 * The text is bound as HTML, which Angular sanitizes. The title has `tabindex="-1"`, so the dialog
 * can move focus to it although it is not a control.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultSurveyThanksComponent } from '@core/surveys/survey-thanks.component';
import { SurveyHeadComponent } from './survey-head.component';

@Component({
  selector: 'app-survey-thanks',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatDialogTitle, SurveyHeadComponent, TextDirective],
  template: `
    @if (survey(); as survey) {
      <app-survey-head />
      <div class="body centred">
        <h2 mat-dialog-title cdkFocusInitial tabindex="-1">
          <span coreText="ZELBO.survey.thanks.title"></span>
        </h2>
        <div class="text wide" [innerHTML]="survey.thanks_text"></div>
      </div>
    }
  `,
  styleUrl: './survey-dialog.scss',
})
export class SurveyThanksComponent extends DefaultSurveyThanksComponent {}
