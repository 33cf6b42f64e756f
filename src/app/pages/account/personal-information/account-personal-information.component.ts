/*
 * Renders the personal information form on top of DefaultAccountPersonalInformationComponent,
 * which owns the form itself. This class adds translated texts: the civility choices, which follow
 * the language through signals, and an error for an email address already in use, built on demand.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { DefaultAccountPersonalInformationComponent } from '@core/account/account-personal-information.component';
import { DefaultGprdTextInfoComponent } from '@core/consent/gprd-text-info.component';
import { TextDirective } from '@core/editors/text.directive';
import type { InputError } from '@core/forms/input-error.pipe';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { DateFieldComponent } from '../../../shared/forms/birthday/date-field.component';
import { FormErrorsComponent } from '../../../shared/forms/errors/form-errors.component';

@Component({
  selector: 'app-account-personal-information',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    DateFieldComponent,
    DefaultGprdTextInfoComponent,
    FormErrorsComponent,
    MakeAWishStoreLocatorComponent,
    OInputComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
  ],
  templateUrl: './account-personal-information.component.html',
  styleUrl: './account-personal-information.component.scss',
})
export class AccountPersonalInformationComponent extends DefaultAccountPersonalInformationComponent {
  /**
   * Must stay above the two labels, as field initializers run in order and both use it.
   */
  private readonly translations = inject(TranslateService);
  /**
   * A signal and not a plain string, so a later language change or a late translation file updates
   * the label.
   */
  private readonly male = this.translations.translate(
    'ZELBO.personal-information.form.civility.male',
  );
  private readonly female = this.translations.translate(
    'ZELBO.personal-information.form.civility.female',
  );

  /**
   * Recomputed when either label changes. String() is needed because a translation may be typed as
   * something other than text.
   */
  protected readonly civilities = computed(() => [
    { value: 1, label: String(this.male()) },
    { value: 2, label: String(this.female()) },
  ]);

  /** Says at the field, too, that the address is another member's. */
  protected takenEmail(): InputError | undefined {
    // Before the form exists the optional chain gives undefined, so no error is shown. The 'taken'
    // error has to be set on the email control itself, as hasError without a path does not look at
    // the whole form.
    return this.informationForm()?.controls.email.hasError('taken')
      ? {
          code: 'taken',
          message: String(this.translations.instant('ZELBO.user.error.email.already_exist')),
        }
      : undefined;
  }
}
