import type { ValidatorFn } from '@angular/forms';

/** Every rule of the programme, satisfied with any value. */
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

export const REGISTER_RESPONSE_MOCK = {
  code: 1,
  content: [{ user_id: 1 }, { token: 'sample-token' }],
  message: '',
  message_code: 'register.success',
};
