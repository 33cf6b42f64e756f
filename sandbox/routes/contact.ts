import { api, envelope, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { field } from '../form';
import { sendMail } from '../mails';
import { Route } from '../route';

/** Ids of the reasons, with the key of each one's text. */
const reasons = [
  { id: 1, label: 'ZELBO.contact.reason.card' },
  { id: 2, label: 'ZELBO.contact.reason.offer' },
  { id: 3, label: 'ZELBO.contact.reason.order' },
  { id: 4, label: 'ZELBO.contact.reason.account' },
  { id: 5, label: 'ZELBO.contact.reason.other' },
];

export const routes: Route[] = [
  // Answered bare, without an envelope.
  api('GET', '/:language/:key/suggestion-program-reasons', () => ({
    body: reasons.map(({ id, label }) => ({ id, suggestion_reason: { label } })),
  })),
  api('POST', '/:language/:key/program/contact_support', (call, state) => {
    const robot = refuseRobots(call, state);
    if (robot) {
      return robot;
    }
    const email = field(call.body, 'suggestion', 'email');
    const message = field(call.body, 'message');
    if (!email || !message) {
      return refusal(400, 'user.error.missing_parameter');
    }
    const reason = field(call.body, 'suggestion', 'suggestionProgramReason');
    sendMail(
      {
        to: 'club@odalie.example',
        subject: `${email}: ${reasons.find(({ id }) => String(id) === reason)?.label ?? ''}`,
        text: message,
      },
      state,
    );
    return envelope(null);
  }),
];
