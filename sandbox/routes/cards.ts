/*
 * Two requests handle card numbers that are not yet in use: one checks a number before
 * registration, the other gives an existing member a new card. Both search the `newCards` of the
 * state, and a renewal takes its card out of that list, so the same card is not given out twice.
 */
import { api, envelope, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { newCards, showCard } from '../cards';
import { field } from '../form';
import { issueToken, memberById, members } from '../members';
import { renewTokens } from '../renewal';
import { Route } from '../route';

export const routes: Route[] = [
  api('POST', '/:language/:key/user/check_card/:number', (call, state) => {
    const robot = refuseRobots(call, state);
    if (robot) {
      return robot;
    }
    const { number } = call.params;
    // Members come first, so a number in use is reported as registered even if `newCards` also
    // holds it.
    if (members.of(state).some(({ record }) => record.card === number)) {
      return envelope(null, 'card.error.already_registered', { code: 2 });
    }
    const card = newCards.of(state).find((candidate) => candidate.number === number);
    if (!card) {
      return refusal(404, 'card.error.unknown');
    }
    return card.expired
      ? envelope(null, 'card.error.expired', { code: 2 })
      : envelope({
          card: { card_number: card.number, serial: card.serial },
          create_token: showCard(card),
        });
  }),
  // Refuses a number with status 200 and code 2.
  api('POST', '/:language/:key/user/renew', (call, state) => {
    const token = field(call.body, 'renewtoken');
    // A token in the form takes precedence; the member of the call counts only when that field is
    // missing or empty.
    const member = token ? memberById(renewTokens.of(state).get(token), state) : call.member;
    if (!member) {
      return refusal(401, 'user.error.link_expired');
    }
    const number = field(call.body, 'number')?.replaceAll(/\s/g, '');
    const cards = newCards.of(state);
    // An expired card is treated like an unknown one here, while the check above reports it
    // separately.
    const index = cards.findIndex((card) => card.number === number && !card.expired);
    if (index < 0) {
      return envelope(null, 'card.error.unknown', { code: 2 });
    }
    const [card] = cards.splice(index, 1);
    member.record.card = card.number;
    member.record.serial = card.serial;
    member.card = undefined;
    // The token is dropped only after success, so a mistyped number leaves the link usable.
    renewTokens.of(state).delete(token ?? '');
    return {
      body: {
        code: 1,
        message_code: 'card.success.renewed',
        user: member.record,
        token: issueToken(member),
      },
    };
  }),
];
