/*
 * Tests signing in, card renewal and mailed links against the full set of sandbox routes. Calls go
 * over HTTP through `ask`, while the test reads mails and new cards, sets the captcha and issues
 * links directly in `server.state`, which works because the server runs in the same process.
 * Whether a token is valid is tested by fetching the member with it.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { captcha } from './captcha';
import { newCards } from './cards';
import { demoMember } from './demo-member';
import { issueLink } from './links';
import { mails } from './mails';
import { programmes } from './programmes';
import { RunningServer, startServer } from './server';

/**
 * The order of the programmes matters here: the first key goes with each form by default, the
 * second serves as a key that does not fit the token.
 */
const [{ key }, { key: dutchKey }] = programmes;
let server: RunningServer;
beforeAll(async () => {
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());
// The tests change passwords, cards and the captcha, so each must start from a fresh state.
beforeEach(() => server.control.reset());

/**
 * `token` and `message_code` are typed as present for convenience, though not every answer has
 * them.
 */
interface Answer {
  readonly status: number;
  readonly body: Record<string, unknown> & { token: string; message_code: string };
}

async function ask(
  method: string,
  path: string,
  fields?: Record<string, string>,
  token?: string,
): Promise<Answer> {
  // Without `fields` there is no body at all, as fetch throws on a GET that has one. A field
  // called `apikey` would replace the default, since `fields` is spread last.
  const reply = await fetch(`${server.url}/sandbox/api${path}`, {
    method,
    headers: token ? { authorization: `Bearer ${token}` } : {},
    body: fields && new URLSearchParams({ apikey: key, ...fields }),
  });
  return { status: reply.status, body: (await reply.json()) as Answer['body'] };
}

/**
 * Gets a captcha token as a visitor would. Despite its type the result is undefined while the
 * captcha demands a challenge.
 */
async function human(): Promise<string> {
  const reply = await fetch(`${server.url}/sandbox/outside/captcha/token`, { method: 'POST' });
  return ((await reply.json()) as { token: string }).token;
}

async function signIn(email = demoMember.email, password = demoMember.password): Promise<Answer> {
  // A new captcha token for each attempt, because a token is accepted only once.
  const fields = { _username: email, _password: password, recaptcha: await human() };
  return ask('POST', '/login', fields);
}

/**
 * Answers 200 for a valid token and 401 for a withdrawn or forged one.
 */
const getMember = (token: string) => ask('POST', `/fr/${key}/user/get`, {}, token);

describe('signing in', () => {
  it('lets the demo member in until the token is withdrawn', async () => {
    const { token } = (await signIn()).body;
    expect((await getMember(token)).body).toMatchObject({
      code: 1,
      content: { email: demoMember.email },
    });

    // Passes undefined, not `{}`, because this is a GET.
    await ask('GET', `/fr/${key}/user/invalidate-authentication-token`, undefined, token);
    expect(await getMember(token)).toEqual({
      status: 401,
      body: { code: 401, message: 'Invalid JWT Token' },
    });
  });

  // The columns are email, password, status, message code and renewal step. An undefined password
  // falls back to the default of `signIn`, the demo member's. Two rows carry a step: an expired
  // card stops the sign-in with 401, while one that only needs renewing soon lets the member in
  // with a notice.
  it.each([
    [demoMember.email, 'wrong', 401, 'user.error.invalid_credentials', undefined],
    ['nobody@example.com', demoMember.password, 401, 'user.error.invalid_credentials', undefined],
    ['julie.lambert@example.com', undefined, 400, 'user.error.invalid_program', undefined],
    [
      'tom.janssens@example.com',
      undefined,
      401,
      'user.error.account_awaiting_confirmation',
      undefined,
    ],
    ['sofie.claes@example.com', undefined, 401, 'user.error.card_expired', 'must-renew'],
    ['marc.dubois@example.com', undefined, 200, 'success', 'alerting-must-renew'],
  ])('answers %s with password %s', async (email, password, status, code, step) => {
    const answer = await signIn(email, password);
    expect(answer).toMatchObject({ status, body: { message_code: code } });
    // The message must be readable text, not the code repeated.
    expect(answer.body['message']).not.toBe(code);
    // `renew` may be missing or empty when there is nothing to renew; both count as `{}`.
    expect(answer.body['renew'] || {}).toEqual(step ? expect.objectContaining({ step }) : {});
  });

  it('takes each captcha token once', async () => {
    const recaptcha = await human();
    const fields = { _username: 'x@example.com', _password: 'x', recaptcha };
    // The captcha passes here and is spent, so the 401 is about the password. The same fields then
    // fail on the captcha.
    expect((await ask('POST', '/login', fields)).status).toBe(401);
    expect((await ask('POST', '/login', fields)).body.message_code).toBe('recaptcha.error.invalid');

    // With the challenge switched on, the captcha route gives no token.
    captcha.of(server.state).challenge = true;
    expect(await human()).toBeUndefined();
  });

  it('refuses a forged token, an unknown key, two keys, and a body that is no form', async () => {
    const { token } = (await signIn()).body;
    // Keeps the header and signature of a real token but swaps the claims, so the signature no
    // longer fits them.
    const [head, , signature] = token.split('.');
    const claims = Buffer.from('{"exp":9999999999,"user_id":70232}').toString('base64url');
    expect((await getMember(`${head}.${claims}.${signature}`)).status).toBe(401);
    expect((await ask('GET', '/fr/unknown/cookies/program')).status).toBe(403);
    // The token is genuine, but it was issued under the other programme's key.
    expect((await ask('POST', `/fr/${dutchKey}/user/get`, {}, token)).status).toBe(403);
    // fetch sends a string as plain text, so the server does not read it as a form.
    const json = await fetch(`${server.url}/sandbox/api/login`, { method: 'POST', body: '{}' });
    expect(json.status).toBe(400);
  });

  it('renews an expired card with the token of the notice', async () => {
    const renew = (await signIn('sofie.claes@example.com')).body['renew'] as { renewtoken: string };
    const send = (number: string) =>
      ask('POST', `/fr/${key}/user/renew`, { number, renewtoken: renew.renewtoken });
    // A refused card number still has status 200; the refusal is the `code` 2 in the body. It does
    // not use up the renewal token, which the next call sends again.
    expect(await send('4820170000099999')).toMatchObject({ status: 200, body: { code: 2 } });

    const { token } = (await send(newCards.of(server.state)[0].number)).body;
    expect((await getMember(token)).status).toBe(200);
    // The plain sign-in that gave the notice at the start now succeeds, so the renewal was stored.
    expect((await signIn('sofie.claes@example.com')).status).toBe(200);
  });
});

describe('mailed links', () => {
  it('sets a new password once', async () => {
    const fields = { identifiant: demoMember.email, recaptcha: await human() };
    await ask('POST', `/fr/${key}/user/get_password_link`, fields);
    // Mails are kept in the state, where the test can open the newest without a mailbox.
    const [mail] = mails.of(server.state);
    expect(mail.to).toBe(demoMember.email);

    // The token is the last part of the link, so cutting off the page's path leaves it alone.
    const token = mail.link?.path.replace('/fr/forgot-password/', '') ?? '';
    const reset = (password: string) =>
      ask('POST', '/fr/user/password_reset', { key: token, password });
    expect((await reset('Nouveau-2025')).status).toBe(200);
    expect((await reset('Encore-2025')).status).toBe(400);
    // The first new password works, so the refused second attempt changed nothing that matters for
    // signing in.
    expect((await signIn(demoMember.email, 'Nouveau-2025')).status).toBe(200);
  });

  it('does not tell whose address is a member’s', async () => {
    const answers = [];
    for (const email of [demoMember.email, 'nobody@example.com']) {
      const fields = { email, recaptcha: await human() };
      answers.push(await ask('POST', `/fr/${key}/user/simple-login/send-link`, fields));
    }
    // The answers must be identical; only the mail list shows that one address was known.
    expect(answers[0]).toEqual(answers[1]);
    expect(mails.of(server.state)).toHaveLength(1);
  });

  // The columns are the kind of link, method, path, field name and whether it works only once. The
  // newsletter link has no field name because its token is part of the path.
  it.each([
    ['one-time', 'POST', 'user/gtfotp', 'otp', true],
    ['magic-link', 'POST', 'user/simple-login/check-token', 'token', true],
    ['newsletter', 'GET', 'user/check_newsletter_token/', undefined, false],
  ] as const)('signs in by a %s link', async (kind, method, path, name, once) => {
    // Issued straight into the state, which spares the test the mail.
    const link = issueLink(kind, 70231, server.state);
    const follow = () =>
      name
        ? ask(method, `/fr/${key}/${path}`, { [name]: link })
        : ask(method, `/fr/${key}/${path}${link}`);
    const { body } = await follow();
    // Some calls put the token at the top of the answer, others inside `content`.
    const token = body.token ?? (body['content'] as { token: string }).token;
    expect((await getMember(token)).status).toBe(200);
    // Follows the same link a second time: 400 if it is spent, 200 if it may be reused.
    expect((await follow()).status).toBe(once ? 400 : 200);
  });
});
