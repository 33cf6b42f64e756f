import { api, refusal } from '../api';
import { Route } from '../route';
import { sharedFile } from '../world/files';

/** Documents made out for a member. A new tab brings no token: the name alone opens them. */
export const routes: Route[] = [
  api('GET', '/:language/:key/files/:name', ({ params }, state) => {
    const content = sharedFile(params['name'], state);
    return content
      ? { headers: { 'content-type': 'application/pdf' }, rawBody: content }
      : refusal(404, 'page.error.unknown');
  }),
];
