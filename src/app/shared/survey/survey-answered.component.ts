/*
 * Tells the member that the survey is answered, in a dialog with the shared survey head.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultSurveyAnsweredComponent } from '@core/surveys/survey-answered.component';
import { SurveyHeadComponent } from './survey-head.component';

/**
 * The heading takes the first focus, which would otherwise go to the close button before it. A
 * heading can be focused only with a tabindex.
 */
@Component({
  selector: 'app-survey-answered',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatDialogTitle, SurveyHeadComponent, TextDirective],
  template: `
    <app-survey-head />
    <div class="body centred">
      <h2
        mat-dialog-title
        cdkFocusInitial
        tabindex="-1"
        coreText="ZELBO.survey.answered.title"
      ></h2>
    </div>
  `,
  styleUrl: './survey-dialog.scss',
})
export class SurveyAnsweredComponent extends DefaultSurveyAnsweredComponent {}
