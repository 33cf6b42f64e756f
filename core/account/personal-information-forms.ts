/*
 * Builds the two forms for changing personal data and the password. The values of the member
 * record are first brought into the form in which they are edited: `writtenDay` turns the birthday
 * around and `formatPhoneString` completes the phone number. The programme's rules are optional,
 * and without them the built-in checks remain.
 */
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import type { ProgramValidators } from '../forms/program-validators.service';
import { Validate } from '../forms/validate';
import type { AuthenticatedUser } from '../session/user.model';

type Rules = ProgramValidators | null;

/**
 * `Validators.compose` skips null and undefined, so a rule that the programme lacks needs no
 * special case.
 */
const text = (value: string, ...checks: (ValidatorFn | null | undefined)[]) =>
  new FormControl(value, { nonNullable: true, validators: Validators.compose(checks) });

export type InformationForm = ReturnType<typeof informationForm>;

export function informationForm(member: AuthenticatedUser, rules: Rules) {
  const birthday = writtenDay(member.birthday?.date);
  // A civility that is missing, zero or not a number becomes null, which means no choice.
  return new FormGroup({
    firstname: text(member.firstname ?? '', Validators.required, rules?.['isName']),
    lastname: text(member.lastname ?? '', Validators.required, rules?.['isName']),
    civility: new FormControl(Number(member.civility) || null, rules?.['isCivility']),
    birthday: new FormControl(
      birthday,
      // For an impossible day the field is empty, and the API would keep the old birthday.
      Validators.compose([birthday ? Validators.required : null, rules?.['isDate']]),
    ),
    email: text(member.email ?? '', Validators.required, rules?.['isEmail']),
    phone: text(formatPhoneString(member.phone), Validators.required, rules?.['isPhone']),
    currentPassword: text(''),
  });
}

export function passwordForm(rules: Rules) {
  return new FormGroup(
    {
      currentPassword: text('', Validators.required),
      newPassword: text('', Validators.required, rules?.['isPassword']),
      newPasswordConfirmation: text('', Validators.required, rules?.['isPassword']),
    },
    Validate.matchingControls('newPassword', 'newPasswordConfirmation'),
  );
}

/** Adds the "+" that international numbers lack in some records. */
export function formatPhoneString(phone: string | null | undefined): string {
  // "32470" gives "+32470", while numbers that start with 0, X or + stay as they are. Null and
  // undefined give an empty string.
  return phone && !/^[0X+]/.test(phone) ? `+${phone}` : (phone ?? '');
}

/** "1986-05-14 00:00:00" gives "14/05/1986". */
function writtenDay(date: string | undefined): string | null {
  // The pattern has no end mark, so the time after the day is ignored. Without a match `day` is
  // undefined and the result is null.
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(date ?? '') ?? [];
  return day ? `${day}/${month}/${year}` : null;
}
