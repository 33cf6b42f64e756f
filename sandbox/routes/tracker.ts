/*
 * Hands out random session ids, stores the usage events posted to it and lists them on a page. The
 * events live in a slice of the state, which the post route fills and the page reads.
 */
import { randomUUID } from 'node:crypto';
import { field } from '../form';
import { html, sandboxPage } from '../page';
import { Route } from '../route';
import { Slice } from '../state';

/**
 * Kept in order of arrival, oldest first.
 */
const events = new Slice((): object[] => []);

/** Events carry their time in milliseconds, as text. */
const timeOf = (timestamp?: string) => new Date(Number(timestamp)).toLocaleTimeString('en-GB');

/** The usage tracker: issues session ids and stores events. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/tracker/tracker/session/:stage',
    // The id is not stored, and events are not checked against the ids handed out.
    handle: () => ({ body: randomUUID() }),
  },
  {
    method: 'POST',
    path: '/tracker/tracker',
    handle: ({ body }, state) => {
      // `typeof null` is also `object`, hence the second test. A body that is not JSON arrives as
      // undefined and is refused here too.
      if (typeof body !== 'object' || !body) {
        return { status: 400, body: { error: 'An event is a JSON object.' } };
      }
      // Stored as received, whatever its fields are; the page picks out those it shows.
      events.of(state).push(body);
      return { body: { status: 'ok' } };
    },
  },
  {
    method: 'GET',
    path: '/tracker/events',
    // `toReversed` copies the list, so the newest event comes first while the stored order stays.
    // A plain `reverse` would flip the stored list at each view.
    handle: (_, state) =>
      sandboxPage(
        'Usage events',
        html`<div class="card scroll">
          <table>
            <tr>
              <th>Time</th>
              <th>Tag</th>
              <th>Key value</th>
              <th>Value</th>
              <th>Page</th>
              <th>Member</th>
              <th>Visit</th>
            </tr>
            ${events
              .of(state)
              .toReversed()
              .map(
                (event) =>
                  html`<tr>
                    <td>${timeOf(field(event, 'timestamp'))}</td>
                    <td>${field(event, 'tagId')}</td>
                    <td>${field(event, 'kValue')}</td>
                    <td><pre>${JSON.stringify(Reflect.get(event, 'value'))}</pre></td>
                    <td>${field(event, 'currentPage')}</td>
                    <td>${field(event, 'userId')}</td>
                    <td>${field(event, 'sessionId')?.slice(0, 8)}</td>
                  </tr>`,
              )}
          </table>
        </div>`,
      ),
  },
];
