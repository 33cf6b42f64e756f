import { randomUUID } from 'node:crypto';
import { api, memberApi, refusal } from '../api';
import { field } from '../form';
import { pdf } from '../pdf';
import { Route } from '../route';
import { Slice } from '../state';

/** Documents made out for a member, by a name that nobody guesses: a new tab brings no token. */
const files = new Slice(() => new Map<string, Buffer>());

const texts = {
  fr: {
    title: 'Attestation de membre',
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
  // Answered bare: the text of a JSON string, the last part of the document's address.
  memberApi('POST', '/:language/:key/user/attestation/get_as_b64', (call, state) => {
    const { member, programme, body } = call;
    if (field(body, 'encode') !== 'url') {
      return refusal(400, 'user.error.missing_parameter');
    }
    const { title, lines } = texts[programme.language];
    const name = [field(member.record, 'firstname'), field(member.record, 'lastname')].join(' ');
    const file = Buffer.from(`attestation/${randomUUID()}.pdf`).toString('base64');
    files.of(state).set(file, pdf(title, lines(name, new Date().toLocaleDateString('fr-BE'))));
    return { body: encodeURIComponent(file) };
  }),
  api('GET', '/:language/:key/files/:file', ({ params }, state) => {
    const file = files.of(state).get(params['file']);
    return file
      ? { headers: { 'content-type': 'application/pdf' }, rawBody: file }
      : refusal(404, 'page.error.unknown');
  }),
];
