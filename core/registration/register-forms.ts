/*
 * Turns registration data into flat request fields for three endpoints' worth of requests: a
 * registration, a first connection and a single sign-on registration. Consents become '1' or '0'.
 * Missing values become an empty string, undefined or the text "null", depending on the request
 * and the field, so a field can't be moved from one builder to another unchanged.
 */
import { sentEmail, type FormFields } from '../api/form-fields';
import type { RegisterRequest, RewardPointsRegisterRequest } from './register.actions';

/**
 * Only true and numbers other than 0 count as yes. Null, undefined and any string, even '1', give
 * '0'.
 */
const flag = (value: unknown): string =>
  value === true || (typeof value === 'number' && value !== 0) ? '1' : '0';

/**
 * Zero and the empty string count as not set, and give undefined.
 */
const textIfSet = (value: string | number | null | undefined): string | undefined =>
  value ? String(value) : undefined;

/** Request fields of registrations with and without a card */
export function registrationFields(member: RegisterRequest): FormFields {
  // Only the number 1 means accepted. Answers { 4: 1, 7: 0, 9: 1 } leave the ids '4' and '9'.
  const acceptedOptIns = Object.entries(member.optIns ?? {})
    .filter(([, answer]) => answer === 1)
    .map(([id]) => id);
  // Accepted opt-ins are numbered by their place in the filtered list, not by id: ids '4' and '9'
  // become `optins[0]` = '4' and `optins[1]` = '9'.
  return {
    firstname: member.firstname ?? '',
    lastname: member.lastname ?? '',
    email: sentEmail(member.email ?? ''),
    opt_in: flag(member.optIn),
    opt_in_client: flag(member.optInClient),
    new_password: member.password ?? '',
    civility: textIfSet(member.civility),
    birthday: textIfSet(member.birthday),
    'address[phone]': textIfSet(member.phone),
    'address[address]': textIfSet(member.address),
    'address[zipcode]': textIfSet(member.zipcode),
    'address[city]': textIfSet(member.city),
    'address[country]': textIfSet(member.country),
    lang_code: textIfSet(member.langCode),
    ...Object.fromEntries(acceptedOptIns.map((id, place) => [`optins[${place}]`, id])),
  };
}

/** Request fields of the first connection after an autologin link */
export function firstConnectionFields(member: RegisterRequest): FormFields {
  // Zip code, phone and password are present even when empty here, whereas the names are undefined
  // when empty.
  return {
    zipcode: member.zipcode ?? '',
    phone: member.phone ?? '',
    password: member.password ?? '',
    opt_in: flag(member.optIn),
    email: sentEmail(member.email ?? ''),
    firstname: textIfSet(member.firstname),
    lastname: textIfSet(member.lastname),
    civility: textIfSet(member.civility),
    birthday: textIfSet(member.birthday),
  };
}

/**
 * Missing details go out as the text "null", but missing consents as '0'.
 */
export function rewardPointsFields(member: RewardPointsRegisterRequest): FormFields {
  // The API expects "null" for missing values.
  const known = (value: string | number | null | undefined) => String(value ?? null);
  // `newPoc` and `newUser` are numbers sent as they are, so 2 stays '2', where `flag` would make
  // it '1'.
  return {
    num_client: String(member.otherId),
    poc_internal_id: String(member.pocInternalId),
    opt_in: flag(member.optIn),
    cgu_poc: flag(member.cguPoc),
    cgu_user: flag(member.cguUser),
    new_poc: String(member.newPoc),
    new_user: String(member.newUser),
    user_external_state: flag(member.userExternalState),
    user_other_state: flag(member.userOtherState),
    phone: known(member.phone),
    poc_name: known(member.pocName),
    creation_date: known(member.creationDate),
    nb_employees: known(member.nbEmployees),
    naf: known(member.naf),
    siret: known(member.siret),
    zipcode: known(member.zipcode),
    ...Object.fromEntries(
      (member.poc_opt_ins ?? []).map(({ code, was_accepted }) => [
        `poc_opt_in_${code}`,
        flag(was_accepted),
      ]),
    ),
  };
}
