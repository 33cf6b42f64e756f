/*
 * Draws the form for a registration question, with its state and handling inherited from the base
 * class. The one thing added here is a helper that the template can call.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { DefaultGprdTextInfoComponent } from '@core/consent/gprd-text-info.component';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { isAnswerable } from '@core/registration/questions/register-question-form';
import { DefaultRegisterQuestionComponent } from '@core/registration/questions/register-question.component';
import { FailedComponent } from '../../shared/states/failed.component';

/**
 * Each component, directive or pipe in the template has to be listed in imports.
 */
@Component({
  selector: 'app-question',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DefaultGprdTextInfoComponent,
    FailedComponent,
    FormErrorComponent,
    OInputComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
  ],
  templateUrl: './question.component.html',
  styleUrl: './question.component.scss',
})
export class RegisterQuestionComponent extends DefaultRegisterQuestionComponent {
  /**
   * Templates see members of the class, not imports of the module, so the function needs a field
   * to be callable there. Protected is enough for that.
   */
  protected readonly isAnswerable = isAnswerable;
}
