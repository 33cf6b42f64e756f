/*
 * Keeps what members agreed to: the programme's opt-ins, the broker's, and the newsletter. The
 * first two share one set per member in the sandbox state, while the newsletter answer is written
 * to the member's record. Reading routes compare their list of wordings with that set, and posting
 * routes add to it or delete from it. Both lists can share a set because the programme uses
 * numbers and the broker uses words.
 */
import { api, envelope, MemberCall, memberApi } from '../api';
import { field } from '../form';
import { Member } from '../members';
import { Slice, State } from '../state';
import { Route } from '../route';

interface OptIn {
  readonly id: number;
  readonly fr: string;
  readonly nl: string;
}

const optIns: readonly OptIn[] = [
  {
    id: 4,
    fr: 'Odalie peut me conseiller sur mes assurances.',
    nl: 'Odalie mag me advies geven over mijn verzekeringen.',
  },
  {
    id: 7,
    fr: 'Les partenaires du club peuvent m’envoyer leurs offres.',
    nl: 'De partners van de club mogen me hun aanbiedingen sturen.',
  },
  {
    id: 9,
    fr: 'Je reçois un SMS avant la fin d’une offre que j’ai enregistrée.',
    nl: 'Ik krijg een sms voor een bewaarde aanbieding afloopt.',
  },
];

/**
 * The code is also the end of the form field's name: `news` is read from `poc_opt_in_news`.
 */
const brokerOptIns = [
  {
    code: 'news',
    fr: 'Mon courtier peut m’écrire par e-mail.',
    nl: 'Mijn makelaar mag me e-mails sturen.',
  },
  {
    code: 'phone',
    fr: 'Mon courtier peut me téléphoner.',
    nl: 'Mijn makelaar mag me opbellen.',
  },
];

/** Accepted opt-ins by member: ids of the programme's, codes of the broker's. */
const accepted = new Slice(() => new Map<number, Set<number | string>>([[70231, new Set([4])]]));

/**
 * Returns the stored set itself, not a copy, so callers change a member's answers by adding to it
 * or deleting from it.
 */
function acceptedBy(member: Member | undefined, state: State): Set<number | string> {
  // Visitors share the entry 0. The posting routes here are for members only, so none of them
  // writes to it.
  const id = member?.record.id ?? 0;
  const known = accepted.of(state).get(id) ?? new Set();
  // Stores a set that was just created; otherwise the caller's changes to it would be lost.
  accepted.of(state).set(id, known);
  return known;
}

/** The answer may come with a new e-mail address. */
function answerNewsletter(call: MemberCall, yes: boolean): void {
  const { record } = call.member;
  // 0 is a given answer. It differs from null, which the sandbox's own page reads as a first
  // sign-in.
  record.optIn = yes ? 1 : 0;
  // A missing or empty address keeps the present one.
  record.email = field(call.body, 'email') || record.email;
}

export const routes: Route[] = [
  api('GET', '/:language/:key/optins', ({ member, programme }, state) =>
    envelope(
      optIns.map((optIn) => ({
        id: optIn.id,
        accepted: acceptedBy(member, state).has(optIn.id),
        userWording: optIn[programme.language],
      })),
    ),
  ),
  // A visitor has answered none.
  api('GET', '/:language/:key/optins/poc', ({ member, programme }, state) =>
    envelope(
      brokerOptIns.map((optIn) => ({
        code: optIn.code,
        label: optIn[programme.language],
        was_accepted: member ? acceptedBy(member, state).has(optIn.code) : null,
      })),
    ),
  ),
  memberApi('POST', '/:language/:key/optins/poc', ({ member, body }, state) => {
    for (const { code } of brokerOptIns) {
      const answer = field(body, `poc_opt_in_${code}`);
      // Anything but `true` or `1` withdraws the consent, and so does a missing field. The form
      // must therefore send every accepted opt-in each time.
      acceptedBy(member, state)[answer === 'true' || answer === '1' ? 'add' : 'delete'](code);
    }
    return envelope(null);
  }),
  memberApi('POST', '/:language/:key/optins/user', ({ member, body }, state) => {
    // Reads as many positions as there are opt-ins. With `4` and `9` sent, the loop below adds
    // those two and deletes 7, whatever was accepted before.
    const chosen = optIns.map((_, index) => field(body, 'optins', String(index)));
    for (const { id } of optIns) {
      acceptedBy(member, state)[chosen.includes(String(id)) ? 'add' : 'delete'](id);
    }
    return envelope(null);
  }),
  memberApi('POST', '/:language/:key/user/set_optin', (call) => {
    answerNewsletter(call, field(call.body, 'opt_in') === '1');
    return envelope(call.member.record);
  }),
  ...(['accept-all', 'decline-all'] as const).map((path) =>
    memberApi('POST', `/:language/:key/optins/${path}`, (call, state) => {
      const yes = path === 'accept-all';
      answerNewsletter(call, yes);
      const all = acceptedBy(call.member, state);
      // Touches the programme's opt-ins only; the broker's answers in the same set stay as they
      // are.
      optIns.forEach(({ id }) => all[yes ? 'add' : 'delete'](id));
      return envelope(call.member.record);
    }),
  ),
];
