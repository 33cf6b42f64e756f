/*
 * Supplies a signed-in member, a registration answer and a set of validators for tests. The
 * validators are built from a list of names, and each returns null, which Angular reads as "no
 * error".
 */
import type { ValidatorFn } from '@angular/forms';
import type { AuthenticatedUser } from '../session/user.model';

/** Validators that accept any value. */
export const PROGRAM_VALIDATORS_MOCK: Readonly<Record<string, ValidatorFn>> = Object.fromEntries(
  [
    'isAddress',
    'isCard',
    'isCity',
    'isCivility',
    'isDate',
    'isEmail',
    'isEstablishment',
    'isInteger',
    'isKeyword',
    'isLocation',
    'isMessage',
    'isName',
    'isOauthId',
    'isOptin',
    'isOtherid',
    'isPassword',
    'isPhone',
    'isPseudo',
    'isUuid',
    'isZipcode',
  ].map((name) => [name, () => null]),
);

export const MEMBER_MOCK: AuthenticatedUser = {
  id: 1,
  civility: 1,
  firstname: 'Sam',
  lastname: 'Sample',
  email: 'sam@sample.test',
  lang_code: 'fr',
  roles: ['ROLE_USER'],
  optIn: 1,
};

/**
 * The token sits in the second entry of content, where RegisterService looks for it.
 */
export const REGISTER_RESPONSE_MOCK = {
  code: 1,
  content: [{ user_id: 1 }, { token: 'sample-token' }],
  message: '',
  message_code: 'register.success',
};
