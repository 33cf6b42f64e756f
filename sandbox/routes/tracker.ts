import { randomUUID } from 'node:crypto';
import { Route } from '../route';
import { Slice } from '../state';

const events = new Slice((): unknown[] => []);

/** The usage tracker: gives each visit an id and takes its events. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/tracker/tracker/session/:stage',
    handle: () => ({ body: randomUUID() }),
  },
  {
    method: 'POST',
    path: '/tracker/tracker',
    handle: ({ body }, state) => {
      if (typeof body !== 'object' || !body) {
        return { status: 400, body: { error: 'An event is a JSON object.' } };
      }
      events.of(state).push(body);
      return { body: { status: 'ok' } };
    },
  },
];
