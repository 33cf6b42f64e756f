import { barePage, html } from '../page';
import { Route } from '../route';

/** A page for each of the client's other sites and social accounts. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/outside/sites/:site/*',
    handle: ({ params, path }) =>
      barePage(
        params['site'],
        html`<div class="card narrow">
          <h1>${params['site']}</h1>
          <p class="soft">Another site would open here: ${path}</p>
          <p><a href="/">Back to the member site</a></p>
        </div>`,
      ),
  },
];
