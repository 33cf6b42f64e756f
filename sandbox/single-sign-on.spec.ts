/*
 * Runs the sign-on flow from end to end over HTTP against a sandbox server that the tests share. A
 * test asks for a login URL, posts the provider's form there, takes the code from the redirect and
 * trades it at auth for what the site may know about the member. State, nonce and callback come
 * from one flow object, so a test changes only the field it wants refused.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { demoMember } from './demo-member';
import { programmes } from './programmes';
import { RunningServer, startServer } from './server';

const apikey = programmes[0].key;
let server: RunningServer;
beforeAll(async () => {
  // Port 0 lets the system pick a free port, so requests have to be built from server.url.
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());
beforeEach(() => server.control.reset());

const redirectUri = 'http://localhost:4200/fr/oauth/callback';
const flow = { state: 'S1', nonce: 'N1', redirectUri };

/**
 * Posts form fields and returns the HTTP status beside the parsed body. The fields are spread
 * after apikey, so a caller could replace the key.
 */
async function ask(path: string, fields: Record<string, string>) {
  const reply = await fetch(`${server.url}/sandbox/api/sso/${path}`, {
    method: 'POST',
    body: new URLSearchParams({ apikey, ...fields }),
  });
  const body = (await reply.json()) as { content: Record<string, unknown>; message_code: string };
  return { status: reply.status, ...body };
}

/** Fills in the provider's form; gives what the site is called back with. */
async function signIn(email: string, fields: Record<string, string> = {}) {
  const page = new URL((await ask('get_login_url', flow)).content['url'] as string);
  // Only path and query come from the login URL; the host is the running server's. With redirect
  // set to manual, fetch hands back the redirect itself, so its location header can be read
  // without calling the site.
  const reply = await fetch(server.url + page.pathname + page.search, {
    method: 'POST',
    body: new URLSearchParams({ email, password: demoMember.password, ...fields }),
    redirect: 'manual',
  });
  // Without a location the placeholder URL yields empty parameters, so get('code') gives null
  // instead of throwing.
  return new URL(reply.headers.get('location') ?? 'http://none').searchParams;
}

it('signs a member in with a code that works once', async () => {
  const answer = await signIn(demoMember.email);
  expect(answer.get('state')).toBe('S1');
  const code = answer.get('code') ?? '';

  const { content } = await ask('auth', { ...flow, code });
  expect(content).toMatchObject({ user: { email: demoMember.email } });
  // The fields are the same as in the accepted call, so only the earlier use can explain the 400.
  expect((await ask('auth', { ...flow, code })).status).toBe(400);
});

it.each([
  ['nora.wouters@example.com', { askCguUser: true, newUser: true, user: null }],
  ['paul.lemaire@example.com', { userIsNotAuthorized: true }],
  ['ines.garcia@example.com', { registrationIsClosed: true }],
  ['hugo.renard@example.com', { externalState: false }],
])('tells the site about %s', async (email, expected) => {
  // These members pass the form as well; what sets them apart shows only in the answer to auth.
  // toMatchObject compares the listed fields and ignores others.
  const code = (await signIn(email)).get('code') ?? '';
  expect((await ask('auth', { ...flow, code })).content).toMatchObject(expected);
});

it('refuses a code after a wrong nonce, a wrong password or a cancellation', async () => {
  const code = (await signIn(demoMember.email)).get('code') ?? '';
  expect((await ask('auth', { ...flow, code, nonce: 'N2' })).status).toBe(400);
  expect((await signIn(demoMember.email, { password: 'wrong' })).get('code')).toBeNull();
  expect((await signIn(demoMember.email, { cancel: '1' })).toString()).toBe(
    'error=access_denied&state=S1',
  );
});

it('redirects only to the site’s callback', async () => {
  // The path equals that of the accepted callback; scheme and host differ.
  const elsewhere = { ...flow, redirectUri: 'https://elsewhere.example/fr/oauth/callback' };
  expect(await ask('get_login_url', elsewhere)).toMatchObject({
    status: 400,
    message_code: 'bad_configuration',
  });
});
