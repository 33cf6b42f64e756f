/*
 * Lets members change their record or password, send wishes and leave the newsletter. A change of
 * the record takes two steps: `unlock` checks the password and hands out a token, and `saveMember`
 * then accepts the change only with that token. The tokens are kept per state and member, and a
 * successful change uses its token up. A password change needs no token, since it asks for the
 * current password itself.
 */
import { randomBytes } from 'node:crypto';
import { api, ApiCall, envelope, MemberCall, memberApi, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { field } from '../form';
import { memberByEmail } from '../members';
import { Reply, Route } from '../route';
import { Slice, State } from '../state';
import { addWish, mayWish, wishesOf } from '../world/wishes';

/** By member id. A token is valid for one change of the record. */
const updateTokens = new Slice(() => new Map<number, string>());

const reasons = [
  { id: 1, fr: 'Je reçois trop d’e-mails.', nl: 'Ik krijg te veel e-mails.' },
  { id: 2, fr: 'Les offres ne sont pas pour moi.', nl: 'De aanbiedingen zijn niets voor mij.' },
  { id: 3, fr: 'Je ne me suis jamais inscrit.', nl: 'Ik heb me nooit ingeschreven.' },
  { id: 8, fr: 'Une autre raison', nl: 'Een andere reden' },
];

/** Returns the record with the token that a change of it needs. */
export function unlock({ member }: MemberCall, password: string, state: State): Reply {
  if (password !== member.password) {
    return refusal(400, 'user.error.incorrect_password');
  }
  // Replaces any earlier token of this member, so only the latest one works. Twelve random bytes
  // make 24 hex characters.
  const token = randomBytes(12).toString('hex');
  updateTokens.of(state).set(member.record.id, token);
  // The token goes into a copy, so the stored record never contains it.
  return envelope({ ...member.record, update_token: token });
}

function changePassword({ member, body }: MemberCall): Reply {
  // A password that is not sent becomes an empty text and fails the length check below.
  const wanted = field(body, 'new_password') ?? '';
  if (field(body, 'current_password') !== member.password) {
    return refusal(400, 'user.error.incorrect_password');
  }
  if (wanted.length < 8 || wanted !== field(body, 'confirm_password')) {
    return refusal(400, 'user.error.missing_parameter');
  }
  member.password = wanted;
  return envelope(null);
}

function changeRecord({ member, body }: MemberCall, state: State): Reply {
  const tokens = updateTokens.of(state);
  const { record } = member;
  // The `has` test is needed. Without a stored token `get` gives undefined, which would equal an
  // `update_token` that was not sent, and the change would pass.
  if (!tokens.has(record.id) || tokens.get(record.id) !== field(body, 'update_token')) {
    return refusal(400, 'user.error.update_expired');
  }
  const [firstname, lastname, email] = ['firstname', 'lastname', 'email'].map(
    (name) => field(body, name)?.trim() ?? '',
  );
  if (!firstname || !lastname || !email) {
    return refusal(400, 'user.error.missing_parameter');
  }
  // Addresses are looked up and stored in lower case. Finding the member itself is fine, so that a
  // change of name alone can send the same address again.
  const holder = memberByEmail(email.toLowerCase(), state);
  if (holder && holder !== member) {
    return refusal(409, 'user.error.email.already_exist', { content: { email: 'already_exist' } });
  }
  // All refusals come before this line, so a refused change leaves the record as it was.
  Object.assign(record, { firstname, lastname, email: email.toLowerCase() });
  // Fields that are not sent keep their value; a consent that is not sent is a no.
  for (const name of ['phone', 'zipcode']) {
    record[name] = field(body, name) ?? record[name];
  }
  record.civility = Number(field(body, 'civility') ?? record.civility);
  // `31/12/1980` is stored as `1980-12-31 00:00:00.000000`. A value without a third part has no
  // year and leaves the birthday alone.
  const [day, month, year] = field(body, 'birthday')?.split('/') ?? [];
  if (year) {
    record['birthday'] = { date: `${year}-${month}-${day} 00:00:00.000000` };
  }
  record.optIn = Number(field(body, 'opt_in') ?? 0);
  record.optInClient = Number(field(body, 'opt_in_client') ?? 0);
  // Removed only after success, so a member whose form was refused can correct it and send the
  // same token again.
  tokens.delete(record.id);
  return envelope(null);
}

/** `user/save` with mode 2 changes a member instead of registering one. */
export function saveMember(call: MemberCall, state: State): Reply {
  // The presence of `new_password` alone decides: a form that has it changes the password, and any
  // other fields in it are ignored.
  return field(call.body, 'new_password') === undefined
    ? changeRecord(call, state)
    : changePassword(call);
}

function leaveNewsletter(call: ApiCall, state: State): Reply {
  const robot = refuseRobots(call, state);
  if (robot) {
    return robot;
  }
  const email = field(call.body, 'email')?.toLowerCase();
  if (!email) {
    return refusal(400, 'user.error.missing_parameter');
  }
  const member = memberByEmail(email, state);
  if (member) {
    member.record.optIn = 0;
  }
  // The same answer for unknown addresses, so that it does not reveal members.
  return envelope(null);
}

export const routes: Route[] = [
  memberApi('GET', '/:language/:key/recommandation/list', ({ member }, state) =>
    envelope({
      recommendations: wishesOf(member.record.id, state),
      isAllowedToRecommend: mayWish(member.record.id, state),
    }),
  ),
  memberApi('POST', '/:language/:key/recommandation/add', ({ member, body }, state) => {
    const name = field(body, 'name');
    if (!name || !field(body, 'desc')) {
      return refusal(400, 'user.error.missing_parameter');
    }
    addWish(member.record.id, name, field(body, 'address')?.trim() ?? '', state);
    return envelope(null);
  }),

  api('GET', '/:language/:key/unsubscribes/reasons', ({ programme }) => ({
    body: reasons.map((reason) => ({ id: reason.id, name: reason[programme.language] })),
  })),
  api('POST', '/:language/:key/unsubscribes', leaveNewsletter),
];
