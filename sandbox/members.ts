import { randomUUID } from 'node:crypto';
import type { AuthenticatedUser } from '../core/session/user.model';
import { demoMember } from './demo-member';
import { Slice, State } from './state';
import { readToken, signToken } from './token';

/** What the API keeps of a member. `record` is what it tells the site. */
export interface Member {
  password: string;
  record: AuthenticatedUser & { id: number; email: string };
}

const newMembers = (): Member[] => [
  {
    password: demoMember.password,
    record: {
      id: 70231,
      email: demoMember.email,
      civility: 2,
      firstname: 'Lotte',
      lastname: 'Peeters',
      lang_code: 'fr',
      last_login: '2026-01-12 19:42:10',
      roles: ['ROLE_USER'],
      serial: 'Diamond',
      card: '4820170000070231',
      optIn: 1,
      optInClient: 1,
      profil_name: 'client',
    },
  },
];

export const members = new Slice(newMembers);

const invalidated = new Slice(() => new Set<string>());

const DAY = 24 * 60 * 60;

export function issueToken(member: Member, claims: Record<string, unknown> = {}): string {
  const now = Math.floor(Date.now() / 1000);
  return signToken({
    iat: now,
    exp: now + 30 * DAY,
    jti: randomUUID(),
    username: member.record.email,
    roles: member.record.roles,
    user_id: member.record.id,
    ...claims,
  });
}

/** The member of a token that is good and has not been withdrawn. */
export function memberOf(token: string, state: State): Member | undefined {
  const claims = invalidated.of(state).has(token) ? undefined : readToken(token);
  return members.of(state).find((member) => member.record.id === claims?.user_id);
}

export function invalidateToken(token: string, state: State): void {
  invalidated.of(state).add(token);
}
