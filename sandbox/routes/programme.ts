import { api, envelope } from '../api';
import { definitions } from '../programme-definition';
import { Route } from '../route';

export const routes: Route[] = [
  // Answered bare: the site reads the definition before it has any notion of an envelope.
  api('GET', '/:language/:key/program/get_program_definition', ({ programme }, state) => ({
    body: definitions.of(state)[programme.language],
  })),
  api('GET', '/:language/:key/tag-manager/data-layer/:container', ({ programme }) => ({
    body: { value: { program_id: programme.id, program_name: 'Club Odalie' } },
  })),
  ...['/:language/:key/front/error/logger', '/:language/front/error/logger'].map((path) =>
    api('POST', path, () => envelope(null)),
  ),
];
