import { api, refusal } from '../api';
import { Route } from '../route';
import { sharedFile } from '../world/files';

/** Documents of a member. A new tab sends no token, so the secret name alone opens them. */
export const routes: Route[] = [
  api('GET', '/:language/:key/files/:name', ({ params }, state) => {
    const file = sharedFile(params['name'], state);
    if (!file) return refusal(404, 'page.error.unknown');
    const disposition = `inline; filename="${file.label.replaceAll(' ', '-')}.pdf"`;
    return {
      headers: { 'content-type': 'application/pdf', 'content-disposition': disposition },
      rawBody: file.content,
    };
  }),
];
