/*
 * Puts this client's template on the inherited card check of the registration, with form controls,
 * an error display and help for finding the card number available to it. The form and its
 * submission are not defined here but come from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultRegisterCheckCardComponent } from '@core/registration/register-check-card.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';
import { FindCardNumberComponent } from '../../shared/find-card-number/find-card-number.component';

/**
 * ReactiveFormsModule has to stay in imports as long as the template binds a form group or
 * control: without it Angular does not know those bindings.
 */
@Component({
  selector: 'app-register-check-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPageComponent,
    FindCardNumberComponent,
    FormErrorComponent,
    OInputComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
  ],
  templateUrl: './register-check-card.component.html',
  styleUrl: './register-check-card.component.scss',
})
export class RegisterCheckCardComponent extends DefaultRegisterCheckCardComponent {}
