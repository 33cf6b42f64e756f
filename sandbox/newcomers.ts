/*
 * Turns a registration form into a stored member, in three separate steps. `refuseNewcomer` checks
 * the form and gives a refusal or undefined, `recordOf` translates its fields, and `addMember`
 * fills in defaults and stores the result. `addMember` checks nothing itself, so the refusal has
 * to be asked for first.
 */
import { refusal } from './api';
import { field } from './form';
import { Member, memberByEmail, members } from './members';
import { Programme } from './programmes';
import { Reply } from './route';
import { State } from './state';

const YES = '1';

/** Refuses incomplete fields and known e-mail addresses. The site reads the field's name from `content`. */
export function refuseNewcomer(body: unknown, state: State): Reply | undefined {
  const needed = ['firstname', 'lastname', 'email', 'new_password'];
  // `field` gives undefined for an absent field and '' for an empty one; both count as missing.
  if (needed.some((name) => !field(body, name))) {
    return refusal(400, 'user.error.missing_parameter');
  }
  return memberByEmail(field(body, 'email'), state)
    ? refusal(400, 'user.error.email.already_exist', { content: { email: 'already_exist' } })
    : undefined;
}

/** Creates a member. */
export function addMember(
  record: Partial<Member['record']>,
  more: Partial<Member>,
  language: Programme['language'],
  state: State,
): Member {
  const all = members.of(state);
  // One above the highest id, wherever that member stands in the list: after 79001 comes 79002.
  // The list must not be empty, since `Math.max()` of nothing is -Infinity.
  const id = Math.max(...all.map((member) => member.record.id)) + 1;
  // `record` is spread last, so its fields win over the defaults, even a key whose value is
  // undefined.
  const member: Member = {
    password: '',
    ...more,
    record: {
      id,
      email: null,
      lang_code: language,
      last_login: null,
      roles: ['ROLE_USER'],
      serial: 'Basic',
      card: null,
      optIn: 0,
      optInClient: 0,
      profil_name: 'client',
      ...record,
    },
  };
  all.push(member);
  return member;
}

/** Maps the fields of a registration form to a member's record. */
export function recordOf(body: unknown): Partial<Member['record']> {
  const address = (name: string) => field(body, 'address', name) ?? '';
  const birthday = field(body, 'birthday');
  // A civility that is absent, zero or not a number becomes undefined. The birthday gets a
  // midnight time, as in the other records: '1986-05-14' is stored as '1986-05-14
  // 00:00:00.000000'.
  return {
    firstname: field(body, 'firstname'),
    lastname: field(body, 'lastname'),
    email: field(body, 'email') ?? null,
    civility: Number(field(body, 'civility')) || undefined,
    birthday: birthday ? { date: `${birthday} 00:00:00.000000` } : null,
    phone: address('phone'),
    zipcode: address('zipcode'),
    optIn: field(body, 'opt_in') === YES ? 1 : 0,
    optInClient: field(body, 'opt_in_client') === YES ? 1 : 0,
  };
}
