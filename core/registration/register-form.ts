/*
 * Builds the typed registration form from the programme's rules, its opt-ins and any data known
 * from a link. Rules that the programme doesn't define are dropped, so a field may have no check
 * but the fixed ones. The type of the values is derived from the form, and the request builders
 * rely on it.
 */
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import {
  WebSettingsValidationRulesNames as Rules,
  type ProgramValidators,
} from '../forms/program-validators.service';
import { Validate } from '../forms/validate';
import type { OptIn } from '../opt-ins/opt-in.service';
import type { AuthenticatedUser } from '../session/user.model';

/** Programme that requires a zip code */
const ZIPCODE_PROGRAM = 155;

interface RegisterFormSource {
  /**
   * Decides on the zip code only: required for programme 155, optional for others such as 31.
   */
  programId: number;
  /**
   * Null when the programme has no rules; the fixed `required` checks still apply then.
   */
  validators: ProgramValidators | null;
  /**
   * Each opt-in becomes a control named after its id, so id 4 is read at `optIns.controls['4']`.
   */
  optIns: readonly OptIn[];
  /** Data from a registration link */
  known?: (Partial<AuthenticatedUser> & { zipcode?: string | null }) | null;
}

/** Leaves out the rules that the programme lacks. */
const checks = (...validators: (ValidatorFn | undefined)[]): ValidatorFn[] =>
  validators.filter((validator) => validator !== undefined);

/** `register-request.ts` says how each field is sent. */
export function registerForm({ programId, validators, optIns, known }: RegisterFormSource) {
  const { required } = Validators;
  // Gives undefined for a missing rule, which `checks` filters out before Angular sees it.
  const rule = (name: Rules) => validators?.[name];
  // An empty string starts as null too: a known last name of '' gives the same value as an unknown
  // one.
  const text = (value: string | null | undefined, ...rules: (ValidatorFn | undefined)[]) =>
    new FormControl<string | null>(value || null, checks(...rules));
  // Starts at 0, not null, so an unanswered consent is sent as a refusal.
  const consent = () => new FormControl<number | null>(0, checks(rule(Rules.OPT_IN)));

  return new FormGroup(
    {
      firstname: text(known?.firstname, required, rule(Rules.NAME)),
      lastname: text(known?.lastname, required, rule(Rules.NAME)),
      civility: new FormControl<number | string | null>(
        known?.civility || null,
        checks(rule(Rules.CIVILITY)),
      ),
      birthday: text(null, rule(Rules.DATE)),
      zipcode: text(
        known?.zipcode,
        rule(Rules.ZIPCODE),
        programId === ZIPCODE_PROGRAM ? required : undefined,
      ),
      email: text(known?.email, required, rule(Rules.EMAIL)),
      phone: text(null, rule(Rules.PHONE)),
      optIn: consent(),
      optIns: new FormGroup<Record<string, FormControl<number | null>>>(
        Object.fromEntries(optIns.map(({ id }) => [String(id), consent()])),
      ),
      optInClient: consent(),
      password: text(null, required, rule(Rules.PASSWORD)),
      passwordConfirmation: text(null, required, rule(Rules.PASSWORD)),
      optInTerms: new FormControl<boolean | null>(false, Validators.requiredTrue),
    },
    Validate.matchingControls('password', 'passwordConfirmation'),
  );
}

/**
 * Derived from the function, so a control added above changes this type and the types built on it.
 */
export type RegisterForm = ReturnType<typeof registerForm>;
/** With the disabled fields */
export type RegisterFormValues = ReturnType<RegisterForm['getRawValue']>;
