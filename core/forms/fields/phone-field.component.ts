/*
 * Combines a country list with a number box and exchanges one international number with the form.
 * A written value is parsed into `written`, from which the country and the box's text derive. User
 * input takes the other way, through `report`, and leaves `shown` untouched.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  getCountryCallingCode,
  getExampleNumber,
  parsePhoneNumberFromString,
  type CountryCode,
  type PhoneNumber,
} from 'libphonenumber-js/min';
import examples from 'libphonenumber-js/mobile/examples';
import { BoxStateDirective, type BoxState } from './box-state.directive';
import { FieldControl, textOf } from './field-control';

/**
 * A phone number with its country. Its value is in international notation without spaces, or null if
 * the number is invalid. Imports a large library: use it in lazy-loaded screens only.
 */
@Component({
  selector: 'core-forms-phone-field',
  imports: [BoxStateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './phone-field.component.html',
})
export class DefaultPhoneFieldComponent extends FieldControl {
  private readonly language = inject(TranslateService).currentLang;

  readonly availableCountries = input<readonly CountryCode[]>(['FR', 'BE']);
  readonly selectedCountry = input<CountryCode>('FR');
  readonly disabled = this.disabledByForm.asReadonly();

  private readonly written = computed(() =>
    parse(textOf(this.shown().value), this.selectedCountry()),
  );
  /**
   * A user's choice holds until the written number or an input it depends on changes; then the
   * country is derived anew. Countries outside the list fall back to `selectedCountry`.
   */
  protected readonly country = linkedSignal(() => {
    const country = this.written()?.country;
    return country && this.availableCountries().includes(country)
      ? country
      : this.selectedCountry();
  });
  protected readonly countries = computed(() => {
    const names = new Intl.DisplayNames([this.language() ?? 'fr'], { type: 'region' });
    return this.availableCountries().map((code) => ({
      code,
      text: `${names.of(code)} +${getCountryCallingCode(code)}`,
      state: { selected: code === this.country() } satisfies BoxState,
    }));
  });
  /**
   * A number of another country than the selected one keeps its full text, since without its
   * calling code it would be read as a number of the wrong country.
   */
  protected readonly number = computed<BoxState>(() => {
    const { value } = this.shown();
    const number = this.written();
    const isNational = number?.country === this.country();
    return { value: number && isNational ? withoutCallingCode(number) : textOf(value) };
  });
  protected readonly example = computed(() => {
    const example = getExampleNumber(this.country(), examples);
    return example ? withoutCallingCode(example) : '';
  });

  /**
   * The base must store the value first, because `written` derives from it. Invalid text is not
   * reported, so the control keeps it.
   */
  override writeValue(value: unknown): void {
    super.writeValue(value);
    const number = this.written()?.number;
    if (number && number !== value) this.registeredOnChanged?.(number);
  }

  /**
   * The country is set before reporting, as `report` parses the same digits with it.
   */
  protected chooseCountry(event: Event, number: string): void {
    this.country.set((event.target as HTMLSelectElement).value as CountryCode);
    this.report(number);
  }

  protected report(number: string): void {
    this.registeredOnChanged?.(parse(number, this.country())?.number ?? null);
  }
}

/** Undefined if invalid. Numbers without a prefix belong to `country`. */
function parse(text: string, country: CountryCode): PhoneNumber | undefined {
  const number = parsePhoneNumberFromString(text, country);
  return number?.isValid() ? number : undefined;
}

/**
 * Cuts the plus sign, calling code and space: '+33 6 12 34 56 78' becomes '6 12 34 56 78'.
 */
function withoutCallingCode(number: PhoneNumber): string {
  return number.formatInternational().slice(`+${number.countryCallingCode} `.length);
}
