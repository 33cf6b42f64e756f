/*
 * Turns registration data into flat request fields, with a type that ties them to the registration
 * form. The two builders for form data list a record of request fields under each form field, and
 * `requestOf` merges these records into one. A new control in the form thus fails to compile here
 * until someone decides how it is sent. The single sign-on request has no form behind it and is
 * written out directly.
 */
import { sentEmail, type FormFields } from '../api/form-fields';
import type { RegisterFormValues } from './register-form';
import type { RegisterRequest, RewardPointsRegisterRequest } from './register.actions';

/**
 * Form consents are numbers and single sign-on consents may be booleans, hence both kinds.
 * Anything else, such as null or the string '1', gives '0'.
 */
const flag = (value: unknown): string =>
  value === true || (typeof value === 'number' && value !== 0) ? '1' : '0';

/**
 * An empty string or 0 gives undefined, so that the field has no value rather than an empty one.
 */
const textIfSet = (value: string | number | null | undefined): string | undefined =>
  value ? String(value) : undefined;

/**
 * Request fields by form field, in the order of the request. The compiler asks for each field of the
 * registration form: an empty record is for fields that are not sent.
 */
type SentFields = Record<keyof RegisterFormValues, FormFields> &
  Partial<Record<keyof RegisterRequest, FormFields>>;

/**
 * The outer keys serve the type check and the order, and are then dropped. For example { email: {
 * email: 'a' }, optInTerms: {} } becomes { email: 'a' }. If two records hold the same request
 * field, the later one wins.
 */
const requestOf = (sent: SentFields): FormFields =>
  Object.fromEntries(Object.values(sent).flatMap((fields) => Object.entries(fields)));

/** Request fields of registrations with and without a card */
export function registrationFields(member: RegisterRequest): FormFields {
  // Refused opt-ins, with the answer 0, are left out rather than sent as a refusal.
  const acceptedOptIns = Object.entries(member.optIns ?? {})
    .filter(([, answer]) => answer === 1)
    .map(([id]) => id);
  // The password goes out as `new_password` and the contact details as `address[...]`, unlike in
  // `firstConnectionFields`. The accepted ids '4' and '9' become `optins[0]` = '4' and `optins[1]`
  // = '9', without gaps for refused ones.
  return requestOf({
    firstname: { firstname: member.firstname ?? '' },
    lastname: { lastname: member.lastname ?? '' },
    email: { email: sentEmail(member.email ?? '') },
    optIn: { opt_in: flag(member.optIn) },
    optInClient: { opt_in_client: flag(member.optInClient) },
    password: { new_password: member.password ?? '' },
    passwordConfirmation: {},
    civility: { civility: textIfSet(member.civility) },
    birthday: { birthday: textIfSet(member.birthday) },
    phone: { 'address[phone]': textIfSet(member.phone) },
    address: { 'address[address]': textIfSet(member.address) },
    zipcode: { 'address[zipcode]': textIfSet(member.zipcode) },
    city: { 'address[city]': textIfSet(member.city) },
    country: { 'address[country]': textIfSet(member.country) },
    langCode: { lang_code: textIfSet(member.langCode) },
    optIns: Object.fromEntries(acceptedOptIns.map((id, place) => [`optins[${place}]`, id])),
    optInTerms: {},
  });
}

/** Request fields of the first connection after an autologin link */
export function firstConnectionFields(member: RegisterRequest): FormFields {
  // Here zip code, phone and password have at least an empty string, while names, civility and
  // birthday may be undefined. The programme's opt-ins and the client consent are not part of this
  // request.
  return requestOf({
    zipcode: { zipcode: member.zipcode ?? '' },
    phone: { phone: member.phone ?? '' },
    password: { password: member.password ?? '' },
    passwordConfirmation: {},
    optIn: { opt_in: flag(member.optIn) },
    email: { email: sentEmail(member.email ?? '') },
    firstname: { firstname: textIfSet(member.firstname) },
    lastname: { lastname: textIfSet(member.lastname) },
    civility: { civility: textIfSet(member.civility) },
    birthday: { birthday: textIfSet(member.birthday) },
    optIns: {},
    optInClient: {},
    optInTerms: {},
  });
}

/**
 * Takes data from single sign-on rather than from the form, so the compiler doesn't check its
 * fields against `RegisterFormValues`.
 */
export function rewardPointsFields(member: RewardPointsRegisterRequest): FormFields {
  // The API expects "null" for missing values.
  const known = (value: string | number | null | undefined) => String(value ?? null);
  // `newPoc` and `newUser` keep their number as text. Each broker opt-in gets a field named after
  // its code, with '0' when the answer is null or missing; its label is not sent.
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
