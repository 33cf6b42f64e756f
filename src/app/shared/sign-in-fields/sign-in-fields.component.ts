import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ControlContainer, ReactiveFormsModule } from '@angular/forms';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import type { FormSending } from '@core/forms/form-sending';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';

/** Fields and button of all sign-in forms. The content of the tag is shown above the button. */
@Component({
  selector: 'app-sign-in-fields',
  imports: [
    FormErrorComponent,
    OInputComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
  ],
  // The fields belong to the form of the parent component.
  viewProviders: [
    { provide: ControlContainer, useFactory: () => inject(ControlContainer, { skipSelf: true }) },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './sign-in-fields.component.html',
  styleUrl: './sign-in-fields.component.scss',
})
export class SignInFieldsComponent {
  readonly sending = input.required<FormSending>();
}
