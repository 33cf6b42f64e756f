import { api, envelope, refusal } from '../api';
import { newCards, showCard } from '../cards';
import { field } from '../form';
import { followLink, issueLink } from '../links';
import { sendMail } from '../mails';
import { issueToken, memberByEmail, memberById } from '../members';
import { Route } from '../route';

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

export const routes: Route[] = [
  api('POST', '/:language/:key/user/send_confirm_cardless_register_mail', (call, state) => {
    const email = field(call.body, 'email')?.toLowerCase();
    if (!email) {
      return refusal(400, 'user.error.missing_parameter');
    }
    const member = memberByEmail(email, state);
    if (member?.unconfirmed) {
      const { language } = call.programme;
      const { label, ...mail } = confirmationMail[language];
      const token = issueLink('confirmation', member.record.id, state);
      const path = `/${language}/register/confirm/${token}`;
      sendMail({ to: email, ...mail, link: { label, path } }, state);
    }
    return envelope(null);
  }),
  // The token stands in the second entry of a list: so the real API answers registrations.
  api('POST', '/:language/:key/user/confirm_cardless_register', ({ body }, state) => {
    const member = memberById(followLink('confirmation', field(body, 'token'), state), state);
    if (!member) {
      return refusal(400, 'cardless_register.invalid_token');
    }
    member.unconfirmed = false;
    return envelope([{ user_id: member.record.id }, { token: issueToken(member) }]);
  }),
  // Answered at the top level, not in an envelope.
  api('POST', '/:language/user/retrieve-inscription-infos/:token', ({ params }, state) => {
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
