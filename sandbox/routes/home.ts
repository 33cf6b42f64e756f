import { api, envelope } from '../api';
import { barePage, html } from '../page';
import { partners } from '../partners';
import { Route } from '../route';

export const routes: Route[] = [
  // Partners that visitors may see.
  api('GET', '/:language/:key/program/selections/teasing_unconnected', ({ programme }) =>
    envelope({
      partners: {
        title: { fr: 'Ils vous attendent', nl: 'Zij verwachten u' }[programme.language],
        partners: partners
          .slice(0, 6)
          .map(({ id, slug, name, zipcode, city }) => ({ id, slug, name, zipcode, city })),
      },
    }),
  ),
  {
    // The insurer's own site, for a programme whose members sign in there.
    method: 'GET',
    path: '/outside/odalie',
    handle: () =>
      barePage(
        'Odalie',
        html`<main class="card narrow">
          <h1>Odalie</h1>
          <p>Votre espace client. – Uw klantenzone.</p>
          <p><a href="/">Club Odalie</a></p>
        </main>`,
      ),
  },
];
