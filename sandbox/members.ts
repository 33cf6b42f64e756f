import { randomUUID } from 'node:crypto';
import type { AuthenticatedUser } from '../core/session/user.model';
import { cardNumber } from './cards';
import { demoMember } from './demo-member';
import { Slice, State } from './state';
import { readToken, signToken } from './token';

/** A member as the API stores it; the site receives `record`. */
export interface Member {
  password: string;
  record: Omit<AuthenticatedUser, 'id' | 'email'> & {
    id: number;
    email: string | null;
    [field: string]: unknown;
  };
  /** Set when the card has expired or will soon. */
  card?: 'expired' | 'expiring';
  /** Registered without a card, confirmation mail not followed yet. */
  unconfirmed?: boolean;
  /** No longer belongs to the programme. */
  refused?: boolean;
  /** May change the programme's texts on the site itself. */
  isEditor?: boolean;
  /** Terms to accept: 0 the programme's, 1 the broker's. */
  terms?: (0 | 1)[];
}

const person = (
  id: number,
  firstname: string,
  lastname: string,
  {
    record,
    ...rest
  }: Partial<Omit<Member, 'record'>> & { record?: Partial<Member['record']> } = {},
): Member => ({
  password: demoMember.password,
  ...rest,
  record: {
    id,
    email: `${firstname}.${lastname}@example.com`.toLowerCase(),
    civility: 2,
    firstname,
    lastname,
    birthday: { date: '1986-05-14 00:00:00.000000' },
    phone: '+32470123456',
    zipcode: '9000',
    lang_code: 'fr',
    last_login: '12/01/2026',
    roles: ['ROLE_USER'],
    serial: 'Diamond',
    card: cardNumber(id),
    optIn: 1,
    optInClient: 1,
    pocInternalId: 'BRK-0419',
    profil_name: 'client',
    ...record,
  },
});

export const members = new Slice((): Member[] => [
  person(70231, 'Lotte', 'Peeters'),
  person(70232, 'Marc', 'Dubois', {
    card: 'expiring',
    record: { civility: 1, serial: 'Basic', pocInternalId: 'BRK-0207' },
  }),
  person(70233, 'Sofie', 'Claes', { card: 'expired', record: { lang_code: 'nl' } }),
  person(70234, 'Karim', 'Benali', { terms: [0, 1], record: { civility: 1 } }),
  person(70235, 'Julie', 'Lambert', { refused: true }),
  person(70236, 'Tom', 'Janssens', { unconfirmed: true, record: { civility: 1, card: null } }),
  person(70237, 'Emma', 'Maes', {
    record: { optIn: null, optInClient: null, last_login: null, serial: 'Basic' },
  }),
  person(70238, 'Nora', 'Willems', { isEditor: true }),
  person(70239, 'Hugo', 'Mertens', { record: { civility: 1 } }),
  person(70240, 'Ines', 'Renard'),
  person(79001, 'Visiteur', 'Club', {
    record: { email: null, firstname: '', lastname: '', roles: ['ROLE_TEASER'], card: null },
  }),
]);

export function memberByEmail(email: string | undefined, state: State): Member | undefined {
  return members.of(state).find(({ record }) => record.email && record.email === email);
}

export function memberById(id: number | string | undefined, state: State): Member | undefined {
  return members.of(state).find(({ record }) => record.id === id);
}

const invalidated = new Slice(() => new Set<string>());

const DAY = 24 * 60 * 60;

/** Without a member, the token opens no page of members. */
export function issueToken(member?: Member, claims: Record<string, unknown> = {}): string {
  const now = Math.floor(Date.now() / 1000);
  return signToken({
    iat: now,
    exp: now + 30 * DAY,
    jti: randomUUID(),
    username: member?.record.email,
    roles: member?.record.roles ?? [],
    user_id: member?.record.id ?? 0,
    ...claims,
  });
}

/** The member of a valid token that was not withdrawn. */
export function memberOf(token: string, state: State): Member | undefined {
  const claims = invalidated.of(state).has(token) ? undefined : readToken(token);
  return memberById(claims?.user_id, state);
}

export function invalidateToken(token: string, state: State): void {
  invalidated.of(state).add(token);
}
