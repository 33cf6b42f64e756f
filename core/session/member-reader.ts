import { asId, asList, asNumber, asRecord, asText, type Reader } from '../api/answer-readers';
import type { AuthenticatedUser } from './user.model';

const asRoles: Reader<string[]> = (value) => (value ? asList(asText)(value) : undefined);

/** 1 is yes and 0 is no, also as text. Any other value means that the member has not answered yet. */
const asConsent: Reader<NonNullable<AuthenticatedUser['optIn']>> = (value) =>
  asNumber(value) ?? (value as boolean | undefined);

/** Readers of the fields of a member record */
export const memberFields = {
  id: asId,
  roles: asRoles,
  civility: asNumber,
  optIn: asConsent,
  optInClient: asConsent,
};

/** The member record of an answer */
export const asMember = asRecord<AuthenticatedUser>(memberFields, 'id');

/** A shortened record, which some sign-ins answer. The whole record is loaded afterwards. */
export const asShortMember = asRecord<Partial<AuthenticatedUser>>(memberFields);
