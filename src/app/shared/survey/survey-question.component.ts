/*
 * Renders one survey question in a dialog, with its form, error note and buttons in a separate
 * template. Loading, sending and moving between questions come from the inherited class; the one
 * thing decided here is which text goes with an entry to the draw.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { DefaultSurveyQuestionComponent } from '@core/surveys/survey-question.component';
import { SurveyHeadComponent } from './survey-head.component';

@Component({
  selector: 'app-survey-question',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FormErrorComponent,
    MatDialogTitle,
    ReactiveFormsModule,
    SubmitDirective,
    SurveyHeadComponent,
    TakesFocusDirective,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './survey-question.component.html',
  styleUrl: './survey-dialog.scss',
})
export class SurveyQuestionComponent extends DefaultSurveyQuestionComponent {
  /** The text that the member enters for the draw */
  protected override participation(): string | undefined {
    // Only null becomes undefined, which leaves the answer out of the request. An empty text would
    // pass through unchanged.
    return this.writtenText() ?? undefined;
  }
}
