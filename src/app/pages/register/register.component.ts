/*
 * Draws the registration form on top of the inherited logic and adds the choices for the civility
 * field. Two translated labels are read as signals and combined into a list of values and labels,
 * which is rebuilt when a label changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { InputErrorPipe } from '@core/forms/input-error.pipe';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultRegisterComponent } from '@core/registration/register.component';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';
import { FormErrorsComponent } from '../../shared/forms/errors/form-errors.component';
import { DateFieldComponent } from '../../shared/forms/birthday/date-field.component';
import { WaitingFieldsComponent } from '../../shared/states/waiting-fields.component';

/**
 * Start of both label keys: adding "male_label" gives the full key ending in
 * "civility_male_label". A search for a full key finds nothing in this code.
 */
const LABEL = 'ZELBO.register.step3.register_step3_form_civility_';

@Component({
  selector: 'app-register',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPageComponent,
    DateFieldComponent,
    FormErrorComponent,
    FormErrorsComponent,
    InputErrorPipe,
    OInputComponent,
    PageLinkDirective,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
    TranslatePipe,
    WaitingFieldsComponent,
  ],
  templateUrl: './register.component.html',
  styleUrl: './register.component.scss',
})
export class RegisterComponent extends DefaultRegisterComponent {
  /**
   * Has to stay above the two labels: fields are set from top to bottom, and both use it.
   */
  private readonly translations = inject(TranslateService);
  /**
   * Holds a signal, not a text, so it has to be called to get the label.
   */
  private readonly male = this.translations.translate(`${LABEL}male_label`);
  private readonly female = this.translations.translate(`${LABEL}female_label`);

  /**
   * The values stay 1 and 2 whatever the labels say, so a choice stored by value survives a change
   * of language.
   */
  protected readonly civilities = computed(() => [
    { value: 1, label: this.male() },
    { value: 2, label: this.female() },
  ]);
}
