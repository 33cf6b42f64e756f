/*
 * Lets members in by links instead of passwords. Two routes mail a link through `mailLink`, which
 * issues it under a kind. The other routes follow a link of one fixed kind back to a member, then
 * set a new password or answer a session token. The sending and the following route must name the
 * same kind, and a link that leads to no member is refused as expired.
 */
import { api, ApiCall, envelope, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { field } from '../form';
import { followLink, issueLink, LinkKind } from '../links';
import { Mail, sendMail } from '../mails';
import { issueToken, memberByEmail, memberById } from '../members';
import { renewNotice } from '../renewal';
import { Reply, Route } from '../route';
import { State } from '../state';

/**
 * The recipient, time and link are left out because `mailLink` fills them in. The button text
 * travels with the texts and becomes the label of the link.
 */
type MailText = Omit<Mail, 'to' | 'sentAt' | 'link'> & { readonly button: string };

const passwordMail: Record<'fr' | 'nl', MailText> = {
  fr: {
    subject: 'Choisissez un nouveau mot de passe',
    text: 'Vous avez demandé un nouveau mot de passe pour le Club Odalie. Le lien fonctionne une seule fois, pendant une heure.',
    button: 'Choisir un mot de passe',
  },
  nl: {
    subject: 'Kies een nieuw wachtwoord',
    text: 'U vroeg een nieuw wachtwoord voor Club Odalie. De link werkt één keer, een uur lang.',
    button: 'Wachtwoord kiezen',
  },
};
const magicLinkMail: typeof passwordMail = {
  fr: {
    subject: 'Votre lien de connexion',
    text: 'Un clic suffit pour entrer dans le Club Odalie. Le lien fonctionne une seule fois, pendant une heure.',
    button: 'Me connecter',
  },
  nl: {
    subject: 'Uw link om aan te melden',
    text: 'Eén klik volstaat om Club Odalie binnen te gaan. De link werkt één keer, een uur lang.',
    button: 'Aanmelden',
  },
};

export const routes: Route[] = [
  api('POST', '/:language/:key/user/get_password_link', (call, state) =>
    mailLink(call, state, 'identifiant', 'password', 'forgot-password', passwordMail),
  ),
  api('POST', '/:language/:key/user/simple-login/send-link', (call, state) =>
    mailLink(call, state, 'email', 'magic-link', 'simple-login', magicLinkMail),
  ),
  api('POST', '/:language/user/password_reset', ({ body }, state) => {
    const password = field(body, 'password');
    // Checked before the link is followed, so a form without a password is refused without
    // touching the link.
    if (!password) {
      return refusal(400, 'user.error.missing_parameter');
    }
    // The two calls chain without a check between them: a link that leads nowhere simply ends in
    // no member, which the next lines refuse.
    const member = memberById(followLink('password', field(body, 'key'), state), state);
    if (!member) {
      return refusal(400, 'user.error.link_expired');
    }
    member.password = password;
    return envelope(null);
  }),

  api('POST', '/:language/:key/user/simple-login/check-token', ({ body }, state) => {
    const member = memberById(followLink('magic-link', field(body, 'token'), state), state);
    return member
      ? { body: { code: 1, message_code: 'success', token: issueToken(member) } }
      : refusal(400, 'user.error.link_expired');
  }),
  api('POST', '/:language/:key/user/gtfotp', ({ body }, state) => {
    const member = memberById(followLink('one-time', field(body, 'otp'), state), state);
    return member
      ? envelope({ token: issueToken(member), user: member.record })
      : refusal(400, 'user.error.link_expired');
  }),
  api('GET', '/:language/:key/user/check_newsletter_token/:token', (call, state) => {
    // The token comes from the address here, not from a body, because this is a GET route.
    const member = memberById(followLink('newsletter', call.params['token'], state), state);
    if (!member) {
      return refusal(400, 'user.error.link_expired');
    }
    const { firstname, lang_code } = member.record;
    // The notice is worked out from the call as well as the member. When there is none, the spread
    // below adds nothing, so the answer has no `renew` key at all.
    const renew = renewNotice(member, call, state);
    return {
      body: {
        token: issueToken(member),
        user: { id: member.record.id, firstname, lang_code, ...(renew && { renew }) },
      },
    };
  }),
];

/** The same answer for unknown addresses, so that it does not reveal members. */
function mailLink(
  call: ApiCall,
  state: State,
  name: string,
  kind: LinkKind,
  page: string,
  texts: Record<'fr' | 'nl', MailText>,
): Reply {
  // Runs before the address is even read, so a refused robot learns nothing and causes no mail.
  const robot = refuseRobots(call, state);
  if (robot) {
    return robot;
  }
  const address = field(call.body, name)?.toLowerCase();
  if (!address) {
    return refusal(400, 'user.error.missing_parameter');
  }
  const member = memberByEmail(address, state);
  // A refused member gets no mail, yet falls through to the same answer as everybody else.
  if (member && !member.refused) {
    const { language } = call.programme;
    // Takes the button out of the texts, so that the rest can be spread into the mail as it is.
    const { button, ...text } = texts[language];
    // For French and a new password this gives `/fr/forgot-password/` followed by the issued link.
    const path = `/${language}/${page}/${issueLink(kind, member.record.id, state)}`;
    sendMail({ to: address, ...text, link: { label: button, path } }, state);
  }
  return envelope(null);
}
