/*
 * Turns visitors into members by several ways: with a card, without one, after single sign-on, and
 * through a mailed link. Cardless members start unconfirmed and receive a token only after
 * following the mailed confirmation link. The mailed registration link leads to a card and a
 * create token, the pair that the card route of user/save asks for. Handlers check everything
 * first and change state last, and several answer alike for known and unknown addresses.
 */
import { api, envelope, invalidToken, memberApi, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { newCards, showCard, takeCard } from '../cards';
import { demoMember } from '../demo-member';
import { field } from '../form';
import { identities } from '../identity';
import { followLink, issueLink } from '../links';
import { sendMail } from '../mails';
import { issueToken, Member, memberByEmail, memberById } from '../members';
import { addMember, recordOf, refuseNewcomer } from '../newcomers';
import { Programme } from '../programmes';
import { Route } from '../route';
import { State } from '../state';
import { saveMember } from './account';

const confirmationMail = {
  fr: {
    subject: 'Confirmez votre adresse e-mail',
    text: 'Encore un clic, et vous faites partie du Club Odalie.',
    label: 'Confirmer mon adresse',
  },
  nl: {
    subject: 'Bevestig uw e-mailadres',
    text: 'Nog één klik en u hoort bij Club Odalie.',
    label: 'Mijn adres bevestigen',
  },
};

const registrationMail = {
  fr: {
    subject: 'Votre lien d’inscription',
    text: 'Un clic, et il ne reste plus qu’à choisir un mot de passe. Le lien fonctionne une seule fois, pendant une heure.',
    label: 'M’inscrire',
  },
  nl: {
    subject: 'Uw link om u in te schrijven',
    text: 'Eén klik, en u hoeft enkel nog een wachtwoord te kiezen. De link werkt één keer, een uur lang.',
    label: 'Mij inschrijven',
  },
};

/**
 * The link carries the member's id, which confirm_cardless_register turns back into the member.
 */
function askToConfirm({ record }: Member, { language }: Programme, state: State): void {
  // The label belongs to the link, while the remaining subject and text are spread into the mail
  // itself.
  const { label, ...mail } = confirmationMail[language];
  const path = `/${language}/confirm-register/${issueLink('confirmation', record.id, state)}`;
  sendMail({ to: record.email ?? '', ...mail, link: { label, path } }, state);
}

/** The real API returns the token as the second entry of a list. */
const registered = (member: Member) =>
  envelope([{ user_id: member.record.id }, { token: issueToken(member) }]);

export const routes: Route[] = [
  api('POST', '/:language/:key/user/save', (call, state) => {
    const { body, member, programme } = call;
    // Mode 2 changes an existing member and needs a login; any other mode registers a new one.
    if (field(body, 'mode') === '2') {
      return member ? saveMember({ ...call, member }, state) : invalidToken;
    }
    // Checked before takeCard, so a form with mistakes is refused without touching the card.
    const refused = refuseNewcomer(body, state);
    if (refused) {
      return refused;
    }
    const card = takeCard(field(body, 'card'), field(body, 'create_token') ?? '', state);
    if (!card) {
      return refusal(400, 'error.invalid_create_token');
    }
    // Card number and serial come last, so they are those of the card taken and not values from
    // the form.
    const record = { ...recordOf(body), card: card.number, serial: card.serial };
    const password = field(body, 'new_password') ?? '';
    return registered(addMember(record, { password }, programme.language, state));
  }),
  api('POST', '/:language/:key/user/save_cardless', (call, state) => {
    const { body, programme } = call;
    // The form is examined only once the robot check has let the call through.
    const refused = refuseRobots(call, state) ?? refuseNewcomer(body, state);
    if (refused) {
      return refused;
    }
    // No token is returned on this path: the member has to confirm the address first.
    const account = { password: field(body, 'new_password') ?? '', unconfirmed: true };
    askToConfirm(addMember(recordOf(body), account, programme.language, state), programme, state);
    return envelope(null);
  }),
  // Registers a customer of the insurer who visits for the first time.
  memberApi('POST', '/:language/:key/user/autologin_save', ({ body, member }, state) => {
    const email = field(body, 'email');
    const password = field(body, 'password');
    if (!email || !password) {
      return refusal(400, 'user.error.missing_parameter');
    }
    const other = memberByEmail(email, state);
    // Keeping one's own address is allowed; only an address held by another member is refused.
    if (other && other !== member) {
      return refusal(400, 'user.error.email.already_exist', {
        content: { email: 'already_exist' },
      });
    }
    // The first change, placed after all the checks, so a refused request leaves the member as it
    // was.
    member.password = password;
    const { firstname, lastname } = recordOf(body);
    const sent = { zipcode: field(body, 'zipcode'), phone: field(body, 'phone') };
    const optIn = field(body, 'opt_in') === '1' ? 1 : 0;
    // Writes into the existing record, so a zipcode or phone missing from the form replaces the
    // earlier value with undefined.
    Object.assign(member.record, { firstname, lastname, email, optIn, ...sent });
    return { body: { code: 1, message_code: 'success', user: member.record } };
  }),
  // Registers after single sign-on, where only the consents were missing.
  api('POST', '/:language/:key/user/save_reward_points', ({ body, programme }, state) => {
    // The entries are keyed by email address, but the site sends only the customer number, so the
    // answers are searched for it.
    const found = [...identities.of(state)].find(
      ([, { answer }]) => answer['otherIdToUse'] === field(body, 'num_client'),
    );
    if (!found) {
      return refusal(400, 'user.rewardpoints.api.error');
    }
    const [email] = found;
    const [firstname, lastname] = email
      .split('@')[0]
      .split('.')
      .map((name) => name[0].toUpperCase() + name.slice(1));
    // An existing member is left unchanged and the answer is the same, so the call can be
    // repeated.
    if (!memberByEmail(email, state)) {
      const optIn = field(body, 'opt_in') === '1' ? 1 : 0;
      // The same password as at the identity provider.
      const { password } = demoMember;
      addMember({ email, firstname, lastname, optIn }, { password }, programme.language, state);
    }
    return envelope(null);
  }),

  api('POST', '/:language/:key/user/simple-register/send-link', (call, state) => {
    const robot = refuseRobots(call, state);
    if (robot) {
      return robot;
    }
    const email = field(call.body, 'email');
    // Takes the first card that has not expired. If there is none, no mail goes out, but the
    // answer stays the same.
    const card = newCards.of(state).find(({ expired }) => !expired);
    if (!email) {
      return refusal(400, 'user.error.missing_parameter');
    }
    // The same answer for members, so that it does not reveal them.
    if (card && !memberByEmail(email, state)) {
      const { language } = call.programme;
      const { label, ...mail } = registrationMail[language];
      // Number and address share one subject, and check-token splits it at the space, so neither
      // may contain one.
      const token = issueLink('magic-registration', `${card.number} ${email}`, state);
      const path = `/${language}/simple-register/${token}`;
      sendMail({ to: email, ...mail, link: { label, path } }, state);
    }
    return envelope(null);
  }),
  // Answered at the top level, not in an envelope.
  api('POST', '/:language/:key/user/simple-register/check-token', ({ body }, state) => {
    const subject = followLink('magic-registration', field(body, 'token'), state);
    // A dead link gives the text "undefined", which matches no card number and so ends in the
    // refusal below.
    const [number, email] = String(subject).split(' ');
    // Looked up again because the link may be older than the list: a card that has left newCards
    // is refused.
    const card = newCards.of(state).find((candidate) => candidate.number === number);
    return card
      ? {
          body: {
            card_info: { card_number: card.number, serial: card.serial },
            create_token: showCard(card),
            user_info: { email },
          },
        }
      : refusal(400, 'error.invalid_create_token');
  }),

  api('POST', '/:language/:key/user/send_confirm_cardless_register_mail', (call, state) => {
    const email = field(call.body, 'email')?.toLowerCase();
    if (!email) {
      return refusal(400, 'user.error.missing_parameter');
    }
    const member = memberByEmail(email, state);
    // Unknown and already confirmed addresses get no mail but the same answer, which therefore
    // tells nothing about membership.
    if (member?.unconfirmed) {
      askToConfirm(member, call.programme, state);
    }
    return envelope(null);
  }),
  api('POST', '/:language/:key/user/confirm_cardless_register', ({ body }, state) => {
    const member = memberById(followLink('confirmation', field(body, 'token'), state), state);
    if (!member) {
      return refusal(400, 'cardless_register.invalid_token');
    }
    // Cleared before the token is issued, so the member is confirmed from the first call made with
    // it.
    member.unconfirmed = false;
    return registered(member);
  }),
  // Answered at the top level, not in an envelope.
  api('POST', '/:language/user/retrieve-inscription-infos/:token', ({ params }, state) => {
    // This link's subject is the card number alone, so the personal details in the answer are
    // fixed examples.
    const number = followLink('smooth-registration', params['token'], state);
    const card = newCards.of(state).find((candidate) => candidate.number === number);
    return card
      ? {
          body: {
            card: { card_number: card.number, serial: card.serial },
            createToken: showCard(card),
            userInfos: { firstname: 'Nele', lastname: 'Vermeulen', email: 'nele@example.com' },
          },
        }
      : refusal(400, 'error.invalid_create_token');
  }),
];
