import { asId, asList, asRecord, asText, type Reader } from '../api/answer-readers';
import type { AuthenticatedUser } from './user.model';

const asRoles: Reader<string[]> = (value) => (value ? asList(asText)(value) : undefined);

/** The member record of an answer. Consents stay as they arrive: only 0 and 1 are decisions. */
export const asMember = asRecord<AuthenticatedUser>({ id: asId, roles: asRoles }, 'id');
