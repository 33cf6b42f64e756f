/*
 * Validates single fields by pattern or checksum, and groups whose fields depend on each other.
 * Single-field validators return null or one error and change nothing. Group validators return an
 * error for the group and also write errors or validators on its controls. They rely on Angular
 * checking the children before the group: a child's own errors are already there, and `setErrors`
 * adds to them. Errors written this way last until the child is checked again or `clearMismatch`
 * removes them.
 */
import {
  Validators,
  type AbstractControl,
  type ValidationErrors,
  type ValidatorFn,
} from '@angular/forms';

export type CountryCode = 'FR' | 'BE';

/** Controls that are required if the reference control has `value` */
export interface RelatedRequirement {
  value: unknown;
  /** Names, or paths as text or lists */
  names: readonly (string | (string | number)[])[];
}

/**
 * A prefix, one digit and four pairs, with at most one separator after each part: "06 12 34 56 78"
 * passes, while two blanks in a row fail. Without the `g` flag, `test` keeps no position between
 * calls, so the patterns can be shared.
 */
const PHONES: Record<CountryCode, RegExp> = {
  FR: /^(\+33|0)[-.\s]?\d[-.\s]?(\d{2}[-.\s]?){4}$/,
  BE: /^(\+32|0)[-.\s]?\d[-.\s]?(\d{2}[-.\s]?){4}$/,
};
const ZIPCODES: Record<CountryCode, RegExp> = { FR: /^\d{5}$/, BE: /^\d{4}$/ };
const EMAIL =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/;
const NAMES = /^[-a-zA-Z\s]{1,50}$/;
const COMPANY_NUMBER = /^(BE\d{10}|NL\d{9}B01)$/;

/** Errors that `matchingControls` sets and removes */
const MISMATCH = ['notMatching', 'notMatchingField', 'notMatchingOtherField'];

/**
 * Null and undefined are checked as an empty text, and numbers as their digits.
 */
const textOf = (control: AbstractControl) => String(control.value ?? '');
const isEmpty = (control: AbstractControl) => control.value === '';
const matches =
  (pattern: RegExp, error: string): ValidatorFn =>
  (control) =>
    pattern.test(textOf(control)) ? null : { [error]: true };

/**
 * Throws for an unknown path, so a misspelt field name shows as soon as the group is validated
 * instead of switching the rule off.
 */
function member(group: AbstractControl, path: string): AbstractControl {
  const control = group.get(path);
  if (!control) throw new Error(`The form has no field "${path}" to check.`);
  return control;
}

/** Validators that do not depend on the programme */
export class Validate {
  /** For payment cards and French company numbers. Ignores blanks and hyphens. */
  static luhn(control: AbstractControl): ValidationErrors | null {
    const text = textOf(control);
    const digits = text.replace(/\D/g, '');
    // Counts from the right and doubles every second digit, less 9 if the result exceeds 9: 8
    // gives 16, then 7. For 79927398713 the sum is 3+2+7+7+9+6+7+4+9+9+7 = 70, which is divisible
    // by 10.
    const sum = [...digits].reverse().reduce((total, digit, index) => {
      const count = Number(digit) * (index % 2 ? 2 : 1);
      return total + (count > 9 ? count - 9 : count);
    }, 0);
    // The text is tested as well because the sum ignores other characters: "7992739871a3" would
    // pass on its digits alone. An empty text has the sum 0 and passes, so `required` must refuse
    // it.
    return /^[\d\s-]*$/.test(text) && sum % 10 === 0 ? null : { luhn: true };
  }

  /** For Belgian and Dutch company numbers. Uses the same error as `luhn`. */
  static beSiret(control: AbstractControl): ValidationErrors | null {
    return COMPANY_NUMBER.test(textOf(control)) ? null : { luhn: true };
  }

  static phone(countryCode: CountryCode): ValidatorFn {
    return matches(PHONES[countryCode], 'phone');
  }

  static email(control: AbstractControl): ValidationErrors | null {
    return matches(EMAIL, 'email')(control);
  }

  static names(control: AbstractControl): ValidationErrors | null {
    return matches(NAMES, 'names')(control);
  }

  static zipcode(countryCode: CountryCode): ValidatorFn {
    return matches(ZIPCODES[countryCode], 'zipcode');
  }

  /** For a group with a field and its confirmation: sets an error on both if they differ. */
  static matchingControls(controlPath: string, confirmationControlPath: string): ValidatorFn {
    return (group) => {
      const control = member(group, controlPath);
      const confirmation = member(group, confirmationControlPath);
      // Strict comparison: "1" and 1 differ, while two empty texts are equal.
      if (control.value === confirmation.value) {
        // Both are cleared because editing one field checks only that field again; the other would
        // keep its old mismatch.
        [control, confirmation].forEach(clearMismatch);
        return null;
      }
      // Each field names itself first and its counterpart second, so the two get mirrored errors.
      const mismatch = (own: string, other: string) => ({
        notMatching: true,
        notMatchingField: own,
        notMatchingOtherField: other,
      });
      Validate.setErrors(control, mismatch(controlPath, confirmationControlPath));
      Validate.setErrors(confirmation, mismatch(confirmationControlPath, controlPath));
      return { notMatching: true, notMatchingFields: [controlPath, confirmationControlPath] };
    };
  }

  /** Requires number and size of companies, register number and size of associations. */
  static legalStatusRelatedRequired(group: AbstractControl): ValidationErrors | null {
    // All five fields must exist whatever the status, or `member` throws.
    const status: unknown = member(group, 'legal_status').value;
    const siret = member(group, 'siret');
    const employees = member(group, 'count_employees');
    const rum = member(group, 'rum');
    const associates = member(group, 'count_associates');

    if (status === 'entreprise') {
      // Replaces the control's validators without running them; they take effect when the control
      // is next updated.
      siret.setValidators([
        Validators.required,
        Validate.luhn,
        Validators.minLength(14),
        Validators.maxLength(14),
      ]);
      employees.setValidators(Validators.required);
      rum.clearValidators();
      associates.clearValidators();
      // Reads the values directly, so the group is invalid at once, before the new validators have
      // run.
      return isEmpty(siret) || isEmpty(employees)
        ? {
            legalStatusRelatedRequired: {
              siret: isEmpty(siret),
              countEmployees: isEmpty(employees),
            },
          }
        : null;
    }
    if (status === 'association') {
      rum.setValidators(Validators.required);
      associates.setValidators(Validators.required);
      siret.clearValidators();
      employees.clearValidators();
      const missing = [rum, associates].filter(isEmpty);
      // Sets the error now, since the validators given above have not run yet.
      missing.forEach((control) => Validate.setErrors(control, { required: true }));
      return missing.length
        ? {
            legalStatusRelatedRequired: { rum: isEmpty(rum), countAssociates: isEmpty(associates) },
          }
        : null;
    }
    return null;
  }

  /** Requires other controls depending on one control's value. */
  static relatedRequired(
    refControlName: string,
    relatedControlsList: readonly RelatedRequirement[],
  ): ValidatorFn {
    return (group) => {
      const value: unknown = group.get(refControlName)?.value;
      if (value === undefined || value === null || value === '') return null;
      // Only the first entry with strictly the same value counts, and names without a control are
      // skipped. Null, undefined and an empty text are missing; 0 and false are not.
      const missing = (relatedControlsList.find((entry) => entry.value === value)?.names ?? [])
        .map((name) => group.get(name))
        .filter((control) => control !== null)
        .filter((control) => (control.value ?? '') === '');
      missing.forEach((control) => Validate.setErrors(control, { required: true }));
      return missing.length ? { relatedRequired: true } : null;
    };
  }

  /** Keeps the control's existing errors. */
  static setErrors(control: AbstractControl, newErrors: ValidationErrors | null | undefined): void {
    // On equal keys the new error wins. Null leaves the control as it is and clears nothing.
    if (newErrors) control.setErrors({ ...control.errors, ...newErrors });
  }
}

function clearMismatch(control: AbstractControl): void {
  if (!control.errors?.['notMatching']) return;
  const others = Object.entries(control.errors).filter(([key]) => !MISMATCH.includes(key));
  // Null rather than an empty object, because Angular takes any object as a sign that the control
  // is invalid.
  control.setErrors(others.length ? Object.fromEntries(others) : null);
}
