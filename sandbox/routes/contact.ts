/*
 * Offers the reasons for a message to support and sends that message as a mail. The form returns
 * the id of a reason, which the second request turns back into a name for the subject.
 */
import { api, envelope, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { field } from '../form';
import { sendMail } from '../mails';
import { Route } from '../route';
import { textOf } from '../texts';

/** Texts: "ZELBO.contact.reason." plus the name. */
const reasons = [
  { id: 1, name: 'card' },
  { id: 2, name: 'offer' },
  { id: 3, name: 'order' },
  { id: 4, name: 'account' },
  { id: 5, name: 'other' },
];

export const routes: Route[] = [
  api('GET', '/:language/:key/suggestion-program-reasons', () => ({
    body: reasons.map(({ id, name }) => ({
      id,
      suggestion_reason: { label: `ZELBO.contact.reason.${name}` },
    })),
  })),
  api('POST', '/:language/:key/program/contact_support', (call, state) => {
    // Comes first, so a refused robot never causes a mail.
    const robot = refuseRobots(call, state);
    if (robot) {
      return robot;
    }
    const email = field(call.body, 'suggestion', 'email');
    const message = field(call.body, 'message');
    if (!email || !message) {
      return refusal(400, 'user.error.missing_parameter');
    }
    const reasonId = field(call.body, 'suggestion', 'suggestionProgramReason');
    // Ids are compared as text because forms send strings. An unknown or missing reason becomes
    // "other", so the message is still sent.
    const reason = reasons.find(({ id }) => String(id) === reasonId);
    const subject = textOf(`contact.reason.${reason?.name ?? 'other'}`, call.programme.language);
    sendMail({ to: 'club@odalie.example', from: email, subject, text: message }, state);
    return envelope(null);
  }),
];
