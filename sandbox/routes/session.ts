/*
 * Signs members in and lets them read or change a few fields of their session. Login runs through
 * the robot check, the password check and `refuseMember` before `signedIn` issues a token. The
 * other routes work on the member that memberApi supplies, and change that member's record in
 * place, so later replies show the new values.
 */
import { api, ApiCall, bearer, envelope, memberApi, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { field } from '../form';
import { invalidateToken, issueToken, Member, memberByEmail } from '../members';
import { renewNotice } from '../renewal';
import { Reply, Route } from '../route';
import { State } from '../state';
import { unlock } from './account';

export const routes: Route[] = [
  api('POST', '/login', (call, state) => {
    const member = memberByEmail(field(call.body, '_username')?.toLowerCase(), state);
    // The robot check answers before the password is compared, so its reply says nothing about the
    // credentials.
    const robot = refuseRobots(call, state);
    if (robot) {
      return robot;
    }
    // An unknown address and a wrong password get the same refusal. The state of the account is
    // looked at only afterwards, so it is told only to someone who gave the right password.
    if (!member || member.password !== field(call.body, '_password')) {
      return refusal(401, 'user.error.invalid_credentials');
    }
    return refuseMember(member, call, state) ?? signedIn(member, call, state);
  }),

  memberApi('POST', '/:language/:key/user/get', (call, state) => {
    if (call.member.card === 'expired') {
      const renew = renewNotice(call.member, call, state);
      return refusal(401, 'user.error.card_expired', { renew });
    }
    const password = field(call.body, 'current_password');
    // Without a password the record is returned as it is; with one, `unlock` decides the answer.
    // Only undefined counts as no password.
    return password === undefined ? envelope(call.member.record) : unlock(call, password, state);
  }),
  memberApi('POST', '/:language/:key/user/set_lang', ({ member, body }) => {
    const language = field(body, 'langCode');
    if (language !== 'fr' && language !== 'nl') {
      return refusal(400, 'error.unknown_language');
    }
    member.record.lang_code = language;
    return envelope(null);
  }),
  memberApi('PATCH', '/:language/:key/users/last-login', ({ member, body }) => {
    const moment = field(body, 'lastLogin') ?? '';
    // Turns `2024-03-07 18:05:00` into `07/03/2024`. Text of another shape gives an empty match,
    // which leaves `day` undefined and leads to the refusal.
    const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d) \d\d:\d\d:\d\d$/.exec(moment) ?? [];
    if (!day) {
      return refusal(400, 'user.error.missing_parameter');
    }
    member.record.last_login = `${day}/${month}/${year}`;
    return envelope(null);
  }),
  memberApi('GET', '/:language/:key/user/invalidate-authentication-token', (call, state) => {
    invalidateToken(bearer(call) ?? '', state);
    return envelope(null);
  }),
];

/** The fields stand beside `content`, not in it. */
function signedIn(member: Member, call: ApiCall, state: State): Reply {
  // `renew` becomes false when there is no notice. The opt-in popup is asked for only while
  // `optIn` is null, so a stored false does not bring it back.
  return {
    body: {
      code: 1,
      message_code: 'success',
      token: issueToken(member),
      refresh_token: null,
      user: member.record,
      renew: renewNotice(member, call, state) ?? false,
      askEmail: !member.record.email,
      shouldDisplayOptinPopupOnLogin: member.record.optIn === null,
    },
  };
}

/**
 * Returns undefined when the member may sign in, which lets the `??` in the login route go on to
 * `signedIn`. The first reason that applies wins: a refused member with an expired card hears
 * about the programme, not the card.
 */
function refuseMember(member: Member, call: ApiCall, state: State): Reply | undefined {
  if (member.refused) {
    return refusal(400, 'user.error.invalid_program');
  }
  if (member.unconfirmed) {
    return refusal(401, 'user.error.account_awaiting_confirmation');
  }
  return member.card === 'expired'
    ? refusal(401, 'user.error.card_expired', { renew: renewNotice(member, call, state) })
    : undefined;
}
