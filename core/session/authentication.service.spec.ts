/*
 * Tests the stored session and the account requests of AuthenticationService. The session tests
 * seed a storage double, call the service and compare its three streams with what storage holds
 * afterwards. The service queues its storage operations and its constructor already queues a read,
 * so the moment at which a test changes storage matters. The request tests compare the method,
 * path and encoded body of each call.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { AuthenticationService } from './authentication.service';
import { LoginCheckFailure } from './login.actions';
import { JWT_KEY, memberToken, settle, sentRequest, startSession } from './session.testing';

const member = { id: 7, firstname: 'Lotte' };

describe('stored session', () => {
  const start = (stored?: Record<string, unknown>) => {
    const { storage } = startSession([], stored);
    const service = TestBed.inject(AuthenticationService);
    // A function, so that each call reads the current values. The expected arrays follow this
    // order: token, signed in, member.
    const state = () => [service.jwt$.value, service.authenticated$.value, service.user$.value];
    return { service, storage, state };
  };

  const live = memberToken();
  // The `exp` of a JWT counts seconds from 1970, so 1 is long past.
  const expired = memberToken({ exp: 1 });
  const text = JSON.stringify(member);

  // Token and member are judged separately: an expired or unreadable token is still published,
  // with authenticated$ false, and the member is read all the same. '{' makes JSON.parse throw and
  // an object fails the check for a string, so both give a null member.
  it.each<[as: string, stored: Record<string, unknown>, state: unknown[]]>([
    ['nothing', {}, [null, false, null]],
    ['a live token and its member', { [JWT_KEY]: live, user: text }, [live, true, member]],
    ['an expired token', { [JWT_KEY]: expired, user: text }, [expired, false, member]],
    ['a token nobody can read', { [JWT_KEY]: 'x', user: text }, ['x', false, member]],
    ['a record nobody can read', { [JWT_KEY]: live, user: '{' }, [live, true, null]],
    ['a record that is no text', { [JWT_KEY]: live, user: member }, [live, true, null]],
  ])('starts with %s', async (_, stored, expected) => {
    const { service, state } = start(stored);
    // The constructor's read runs in a promise callback, so nothing is published yet. Null in
    // authenticated$ means unknown here, not signed out.
    expect(state()).toEqual([null, null, null]);
    // This second read queues behind the constructor's, so both have ended when it answers.
    expect(await firstValueFrom(service.getAuthentication())).toEqual(expected[2]);
    expect(state()).toEqual(expected);
  });

  it('is signed out if storage cannot be read', async () => {
    const { service, storage, state } = start({ [JWT_KEY]: live, user: text });
    // The constructor's read is queued but has not run, so it meets the refusal too.
    storage.refused.add(JWT_KEY);
    expect(await firstValueFrom(service.getAuthentication())).toBeNull();
    expect(state()).toEqual([null, false, null]);
  });

  it('removes the previous user if a token is saved without one', async () => {
    const { service, storage, state } = start();
    await firstValueFrom(service.saveJWT('one', member));
    await firstValueFrom(service.saveJWT('two'));
    expect(state()).toEqual(['two', true, null]);
    expect(Object.fromEntries(storage.items)).toEqual({ [JWT_KEY]: 'two', user: text });
  });

  it('requires the token to be stored, but not the user', async () => {
    const { service, storage } = start();
    // storeUser swallows a failed write, so saveJWT still completes. The token's own write is not
    // caught, so its refusal reaches the subscriber.
    storage.refused.add('user');
    await firstValueFrom(service.saveJWT('one', member));
    expect(storage.items.get(JWT_KEY)).toBe('one');

    storage.refused.add(JWT_KEY);
    await expect(firstValueFrom(service.saveJWT('two'))).rejects.toThrow();
  });

  it('removes all member data at sign-out', async () => {
    // Only the keys matter: they are in MEMBER_ITEMS, while `defaultLanguage` is not and therefore
    // survives.
    const others = { 'admin-toolbar-closed': 1, updateUser: 1, hideWelcomeMessages: 1 };
    const { service, storage, state } = start({
      [JWT_KEY]: live,
      user: text,
      sourceCampaign: 'spring',
      defaultLanguage: 'nl',
      ...others,
    });
    // The queue finishes the constructor's read first, so jwt$ equals the stored token and
    // ownsStoredSession allows the clearing.
    await service.logout();
    expect(state()).toEqual([null, false, null]);
    expect([...storage.items.keys()]).toEqual(['defaultLanguage']);
  });

  it('keeps the session of another tab', async () => {
    const { service, storage, state } = start({ [JWT_KEY]: live, user: text });
    // Lets the constructor read this tab's own token first; otherwise it would adopt the one
    // written below.
    await settle();
    const theirs = { [JWT_KEY]: 'theirs', user: '{"id":8}' };
    Object.entries(theirs).forEach(([key, value]) => storage.items.set(key, value));
    // 'theirs' differs from jwt$, so saveUser changes only the stream, and logout then clears only
    // memory.
    await firstValueFrom(service.saveUser(member));
    await service.logout();
    expect(state()).toEqual([null, false, null]);
    expect(Object.fromEntries(storage.items)).toEqual(theirs);

    // Skips the ownership check, so the other tab's items go as well.
    await service.endEverySession();
    expect(storage.items.size).toBe(0);
  });

  // No stored token means the session has ended, and an equal token means it has not. A different
  // token counts as an end only if both member records are known and their ids differ: 7 against 8
  // is true, 7 against 7 is false, and a missing record proves nothing.
  it.each<[who: string, device: Record<string, unknown>, hasEnded: boolean]>([
    ['the same session', { [JWT_KEY]: live, user: text }, false],
    ['nobody', {}, true],
    ['somebody else', { [JWT_KEY]: 'theirs', user: '{"id":8}' }, true],
    ['the same member, through a link', { [JWT_KEY]: 'newer', user: text }, false],
    ['somebody whose record is on its way', { [JWT_KEY]: 'newer' }, false],
  ])('detects whether another tab has stored %s', async (_, device, hasEnded) => {
    const { service, storage } = start({ [JWT_KEY]: live, user: text });
    await settle();
    storage.items.clear();
    Object.entries(device).forEach(([key, value]) => storage.items.set(key, value));
    expect(await service.hasEndedElsewhere()).toBe(hasEnded);
  });

  it('keeps the session in memory if storage fails', async () => {
    const { service, storage } = start();
    storage.refused.add(JWT_KEY);
    await expect(firstValueFrom(service.saveJWT(live))).rejects.toThrow();
    // Storage is readable again but empty, which would otherwise count as a sign-out. saveJWT
    // published the token before its write failed, so jwt$ differs from storedJwt and the check
    // returns false without looking at storage.
    storage.refused.clear();
    expect(await service.hasEndedElsewhere()).toBe(false);
  });

  it('runs sign-out and sign-in in order', async () => {
    const { service, storage, state } = start({ [JWT_KEY]: live, user: text });
    await settle();
    // None of the three calls is awaited, so only the queue orders them. logout empties jwt$,
    // saveUser then finds no token and returns without writing member 7, and saveJWT stores member
    // 8 after the clearing is done.
    void service.logout();
    service.saveUser({ id: 7 }).subscribe();
    service.saveJWT('next', { id: 8 }).subscribe();
    await settle();
    expect(state()).toEqual(['next', true, { id: 8 }]);
    expect(Object.fromEntries(storage.items)).toEqual({ [JWT_KEY]: 'next', user: '{"id":8}' });
  });
});

describe('account requests', () => {
  // The address is trimmed and put in lower case before encoding; the password is only encoded.
  // Unencoded, its & would start a new field and its + would be read as a space.
  const visitor = { email: ' Lotte+x@Example.COM ', password: 'a&b=c+d' };
  const encoded = { email: 'lotte%2Bx%40example.com', password: 'a%26b%3Dc%2Bd' };

  // Bodies are compared as text, so the order of fields counts. Paths with `:apiKey` are expected
  // with the key filled in. '../12' must stay one path segment, hence '..%2F12'.
  const cases: [
    as: string,
    ask: (service: AuthenticationService) => Observable<unknown>,
    address: string,
    body: string | null,
  ][] = [
    [
      'a password sign-in',
      (service) =>
        service.authenticate({
          _username: visitor.email,
          _password: visitor.password,
          recaptcha: 'r',
        }),
      'POST /login',
      `_username=${encoded.email}&_password=${encoded.password}&apikey=sample-key&recaptcha=r`,
    ],
    [
      'the member record',
      (service) => service.getUser(),
      'POST /fr/sample-key/user/get',
      'apikey=sample-key',
    ],
    [
      'a card number',
      (service) => service.checkCard('../12', 'r'),
      'POST /fr/sample-key/user/check_card/..%2F12',
      'recaptcha=r&apikey=sample-key',
    ],
    [
      'a language',
      (service) => service.changeLang('nl'),
      'POST /fr/sample-key/user/set_lang',
      'langCode=nl&apikey=sample-key',
    ],
    [
      'a reset link',
      (service) => service.getResetLink(visitor.email, 'r'),
      'POST /fr/sample-key/user/get_password_link',
      `identifiant=${encoded.email}&recaptcha=r&apikey=sample-key`,
    ],
    [
      'a new password',
      (service) => service.resetPassword({ token: 't', password: visitor.password }),
      'POST /fr/user/password_reset',
      `key=t&password=${encoded.password}&apikey=sample-key`,
    ],
    [
      'a one-time password',
      (service) => service.otpRedirectLogin('o'),
      'POST /fr/sample-key/user/gtfotp',
      'otp=o&apikey=sample-key',
    ],
    [
      'a newsletter token',
      (service) => service.newsletterLogin('a?b'),
      'GET /fr/sample-key/user/check_newsletter_token/a%3Fb',
      null,
    ],
    [
      'a magic link',
      (service) => service.sendSimpleLoginLink(visitor.email, 'r'),
      'POST /fr/sample-key/user/simple-login/send-link',
      `email=${encoded.email}&recaptcha=r&apikey=sample-key`,
    ],
  ];

  it.each(cases)('sends %s', (_, ask, address, body) => {
    expect(sentRequest(() => ask(TestBed.inject(AuthenticationService)))).toEqual([address, body]);
  });

  it('rejects tokens that would change the request path', async () => {
    const { store, network } = startSession([]);
    store.dispatch(LoginCheckFailure());
    const service = TestBed.inject(AuthenticationService);
    // Percent-encoding leaves dots as they are, so '..' would still climb one level in the path.
    // newsletterLogin builds the path inside defer, which turns a throw into a failed observable.
    await expect(firstValueFrom(service.newsletterLogin('..'))).rejects.toThrow();
    network.verify();
  });
});
