import {
  asFlag,
  asId,
  asList,
  asOptional,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import type { AuthenticatedUser } from './user.model';

const asRoles: Reader<string[]> = (value) => (value ? asList(asText)(value) : undefined);

const fields = { id: asId, roles: asRoles };

/** The member record of an answer. Consents stay as they arrive: only 0 and 1 are decisions. */
export const asMember = asRecord<AuthenticatedUser>(fields, 'id');

/** A shortened record, which some sign-ins answer. The whole record is loaded afterwards. */
export const asShortMember = asRecord<Partial<AuthenticatedUser>>(fields);

/** False bars the member. Null and an empty text do not. */
export const asMemberState = asOptional(asFlag);
