/*
 * Tests the form parser on its own, then the server over real HTTP with a single small route. One
 * server runs for all tests and is reset before each, so counts and planned faults do not carry
 * over. The tests plan faults and read received calls through the `/control/` paths, as an outside
 * client would.
 */
import { request } from 'node:http';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { parseForm } from './form';
import { Route } from './route';
import { RunningServer, startServer } from './server';
import { Slice } from './state';

/**
 * The counter lives in the server's state and not in a variable here, so that a reset can bring it
 * back to zero.
 */
const visits = new Slice(() => ({ count: 0 }));
const routes: Route[] = [
  {
    method: 'POST',
    path: '/api/:language/visits',
    // Sends the parsed body back, which lets a test see how the server read a form. The first
    // visit after a reset counts as 1.
    handle: ({ params, body }, state) => ({
      body: { language: params['language'], count: ++visits.of(state).count, body },
    }),
  },
];

let server: RunningServer;
// Given its own routes, the server does not load those of the folder.
beforeAll(async () => {
  server = await startServer({ port: 0, routes });
});
afterAll(() => server.close());
// Returning the promise makes vitest wait for the reset before the test starts.
beforeEach(() => post('/control/reset'));

function post(path: string, body: unknown = {}): Promise<Response> {
  const form = body instanceof URLSearchParams;
  // For a form, fetch sets the content type itself. JSON is sent as plain text to fetch, so it
  // needs the header, without which the control paths answer 403.
  return fetch(`${server.url}/sandbox${path}`, {
    method: 'POST',
    headers: form ? {} : { 'content-type': 'application/json' },
    body: form ? body : JSON.stringify(body),
  });
}

describe('form fields', () => {
  // Among the rules held here: the last of two equal names wins, a nested field replaces a plain
  // one of the same name, and a bracket that never closes belongs to the name.
  it.each([
    ['a=1&a=2', { a: '2' }],
    ['a[b][c]=1&a[b][d]=2', { a: { b: { c: '1', d: '2' } } }],
    ['a[]=1&a[]=2', { a: ['1', '2'] }],
    ['a[0][b]=1&a[1][b]=2', { a: [{ b: '1' }, { b: '2' }] }],
    ['a%5Bb%5D=caf%C3%A9+x', { a: { b: 'café x' } }],
    ['a=1&a[b]=2', { a: { b: '2' } }],
    ['a[b=1', { 'a[b': '1' }],
  ])('reads %s', (text, fields) => expect(parseForm(text)).toEqual(fields));

  it('keeps a field called __proto__ away from other objects', () => {
    parseForm('__proto__[polluted]=yes');
    // `toHaveProperty` also sees inherited properties, so a parser that wrote to the shared
    // prototype would fail here.
    expect({}).not.toHaveProperty('polluted');
  });
});

describe('sandbox', () => {
  it('answers by route, keeps its state, and resets it', async () => {
    await post('/api/fr/visits');
    const reply = await post('/api/nl/visits', new URLSearchParams({ 'member[name]': 'An' }));
    // The count is 2 although the languages differ, since both calls reach the same route and
    // state.
    expect(await reply.json()).toEqual({
      language: 'nl',
      count: 2,
      body: { member: { name: 'An' } },
    });

    await post('/control/reset');
    expect(await (await post('/api/fr/visits')).json()).toMatchObject({ count: 1 });
  });

  it('fails the given number of times, then answers again', async () => {
    await post('/control/faults', {
      path: '/api/*',
      status: 503,
      body: { error: 'down' },
      times: 1,
    });
    // This call uses up the one planned failure, so the next gets the route's own answer.
    const failed = await post('/api/fr/visits');
    expect([failed.status, await failed.json()]).toEqual([503, { error: 'down' }]);
    expect((await post('/api/fr/visits')).status).toBe(200);
  });

  it('answers late, and with nonsense', async () => {
    // A fault with only a delay leaves the answer itself as it was.
    await post('/control/faults', { path: '/api/:language/visits', delay: 60 });
    const start = performance.now();
    expect((await post('/api/fr/visits')).status).toBe(200);
    // Ten milliseconds below the delay, as slack for the timer.
    expect(performance.now() - start).toBeGreaterThan(50);

    await post('/control/faults', { method: 'POST', path: '/api/fr/visits', rawBody: '<oops' });
    expect(await (await post('/api/fr/visits')).text()).toBe('<oops');
  });

  it('shows what it received', async () => {
    await post('/api/fr/visits?page=2', { name: 'An' });
    // No route answers this, yet it is remembered; only the path filter of the next call leaves it
    // out.
    await post('/elsewhere');
    const received = await fetch(`${server.url}/sandbox/control/received?path=/api/*`);
    expect(await received.json()).toEqual([
      expect.objectContaining({
        method: 'POST',
        path: '/api/fr/visits',
        query: { page: '2' },
        rawBody: '{"name":"An"}',
        body: { name: 'An' },
      }),
    ]);
  });

  it.each([
    ['another origin', { origin: 'https://elsewhere.example' }],
    ['a page without an origin', { origin: 'null' }],
    ['another host name for this machine', { host: 'elsewhere.example' }],
    ['a plain form', { 'content-type': 'text/plain' }],
  ])('is not controlled by %s', async (_, headers) => {
    // Node's `request` is used so that the test can set the host and origin itself. `resume`
    // discards the reply's body, which would otherwise hold up the connection.
    const status = (more: Record<string, string>) =>
      new Promise((resolve, reject) =>
        request(`${server.url}/sandbox/control/faults`, {
          method: 'POST',
          headers: { 'content-type': 'application/json', origin: server.url, ...more },
        })
          .on('response', (reply) => resolve(reply.resume().statusCode))
          .on('error', reject)
          .end('{"path":"/api/*"}'),
      );
    // The first call differs only in lacking the changed header, which proves that this header
    // causes the 403.
    expect([await status({}), await status(headers)]).toEqual([204, 403]);
  });
});
