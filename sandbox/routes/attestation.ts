/*
 * Makes a membership certificate as a PDF on request. The member's name and today's date go into
 * the texts of the programme's language, `pdf` sets the page, and `shareFile` stores it in the
 * state and supplies the text that the answer returns.
 */
import { memberApi, refusal } from '../api';
import { field } from '../form';
import { pdf } from '../pdf';
import { Route } from '../route';
import { shareFile } from '../world/files';

const texts = {
  fr: {
    title: 'Attestation de membre',
    // A function, because name and day are known only at the time of the request.
    lines: (name: string, day: string) => [
      `${name} est membre du Club Odalie.`,
      `Cette attestation vaut carte de membre le ${day}.`,
    ],
  },
  nl: {
    title: 'Lidmaatschapsattest',
    lines: (name: string, day: string) => [
      `${name} is lid van Club Odalie.`,
      `Dit attest geldt als clubkaart op ${day}.`,
    ],
  },
};

export const routes: Route[] = [
  // Answers a JSON string: the last segment of the document's address.
  memberApi('POST', '/:language/:key/user/attestation/get_as_b64', (call, state) => {
    const { member, programme, body } = call;
    if (field(body, 'encode') !== 'url') {
      return refusal(400, 'user.error.missing_parameter');
    }
    const { title, lines } = texts[programme.language];
    const name = [field(member.record, 'firstname'), field(member.record, 'lastname')].join(' ');
    // Both languages use the `fr-BE` date format, with the day before the month.
    const file = pdf(title, lines(name, new Date().toLocaleDateString('fr-BE')));
    // Encoded because the text becomes one segment of an address, where a slash or space would
    // break it.
    return { body: encodeURIComponent(shareFile(`attestation ${member.record.id}`, file, state)) };
  }),
];
