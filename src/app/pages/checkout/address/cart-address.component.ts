/*
 * Asks for the delivery address with the inherited checkout logic. A constant table describes the
 * inputs, so the template can draw them from data. The class also supplies the default country
 * from the translations and picks out the phone error that comes with a text of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { DefaultCartAddressComponent } from '@core/checkout/cart-address.component';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import type { InputError } from '@core/forms/input-error.pipe';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { NavigationBackDirective } from '@core/native/navigation-back.directive';
import { IconComponent } from '@core/screens/icon.component';
import { CartStepperComponent } from '../../../shared/cart/cart-stepper/cart-stepper.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { WaitingFieldsComponent } from '../../../shared/states/waiting-fields.component';

/** `fill`: value of the `autocomplete` attribute */
const FIELDS = [
  { name: 'firstname', type: 'text', fill: 'given-name', isHalf: true },
  { name: 'lastname', type: 'text', fill: 'family-name', isHalf: true },
  { name: 'address', type: 'text', fill: 'street-address', isHalf: false },
  { name: 'zipcode', type: 'text', fill: 'postal-code', isHalf: true },
  { name: 'city', type: 'text', fill: 'address-level2', isHalf: true },
  { name: 'country', type: 'text', fill: 'country-name', isHalf: false },
  { name: 'phone', type: 'tel', fill: 'tel', isHalf: true },
  { name: 'email', type: 'email', fill: 'email', isHalf: true },
] as const;

/**
 * A field's `name` should match a control of the form, so renaming one means renaming both.
 */
@Component({
  selector: 'app-cart-address',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartStepperComponent,
    FailedComponent,
    FormErrorComponent,
    IconComponent,
    NavigationBackDirective,
    OInputComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
    TranslatePipe,
    WaitingFieldsComponent,
  ],
  templateUrl: './cart-address.component.html',
  styleUrl: './cart-address.component.scss',
})
export class CartAddressComponent extends DefaultCartAddressComponent {
  /**
   * Templates can reach class members but not module constants, hence this field.
   */
  protected readonly fields = FIELDS;

  /**
   * The country depends on the language. ngx-translate hands back the key itself when a text is
   * missing, so each language needs this entry or the key would become the country.
   */
  protected override getDefaultCountry(): Observable<string> {
    return this.translations.get('ZELBO.cart.address.form.country.value');
  }

  /** The API's own text about the phone number. Other fields show a text by error code. */
  protected phoneRefusal(): InputError | undefined {
    // The error value is `unknown` until tested, since validators may store anything. With errors
    // `{ error: 'Bad number' }` the result is `{ code: 'error', message: 'Bad number' }`; with `{
    // required: true }`, no errors or no form yet, it is undefined.
    const fault: unknown = this.page.record()?.controls.phone.errors?.['error'];
    return typeof fault === 'string' ? { code: 'error', message: fault } : undefined;
  }
}
