/*
 * Checks what OAuthService sends to the API and leaves in storage. start sets up a session that
 * ended its login check without a member, and ask plays one request: it subscribes, waits, answers
 * and returns the form fields with the result.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { LoginCheckFailure } from '../login.actions';
import { OAuthService } from './oauth.service';
import { settle, startSession } from '../session.testing';

describe('single sign-on', () => {
  const start = () => {
    const { network, storage, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    /** Answers a call's request. Returns the request and the result. */
    const ask = async (call: Observable<unknown>, page: string, content: object | null) => {
      // Subscribing comes first, because that sends the request. The result is awaited only after
      // flush: before it, the promise would never settle.
      const result = firstValueFrom(call);
      // getAuthorizationRequestLink and checkAuthorizationCode use storage before they post, so
      // their request exists only after this wait.
      await settle();
      const sent = network.expectOne(`http://api.test/sso/${page}`);
      sent.flush({ content });
      const form = new URLSearchParams(String(sent.request.body));
      return { sent: Object.fromEntries(form), result: await result };
    };
    return { ask, service: TestBed.inject(OAuthService), storage };
  };

  it('sends new random values for each attempt, and again with the code', async () => {
    const { ask, service } = start();
    const begin = () =>
      ask(service.getAuthorizationRequestLink(), 'get_login_url', { url: 'https://id.test' });
    const first = await begin();
    const { result, sent } = await begin();
    const { state, nonce, redirectUri } = sent;
    expect(result).toBe('https://id.test');
    // Form fields are text, hence 'false'. OAuthService does not pass apikey, so it is added
    // further down.
    expect(sent).toEqual({
      state: expect.stringMatching(/^\w{32}$/),
      nonce: expect.stringMatching(/^\w{32}$/),
      redirectUri: `${location.origin}/fr/oauth/callback`,
      isDirectLoginSSO: 'false',
      apikey: 'sample-key',
    });
    expect(new Set([state, nonce, first.sent['state'], first.sent['nonce']]).size).toBe(4);

    // Uses the second attempt's state, since that attempt has replaced the first in storage.
    const exchange = await ask(service.checkAuthorizationCode('C', state), 'auth', { token: 'T' });
    expect(exchange.result).toEqual({ token: 'T' });
    expect(exchange.sent).toEqual({ code: 'C', state, nonce, redirectUri, apikey: 'sample-key' });
  });

  it('stores the data for the registration', async () => {
    const { service, storage } = start();
    const terms = { otherIdToUse: 'CL-1', askCguUser: true, siret: '0459', otherState: true };
    await firstValueFrom(service.saveTerms(terms));
    expect(await firstValueFrom(service.getTerms())).toMatchObject(terms);
    service.removeStorageItems();
    await settle();
    // Only the two values that removeStorageItems leaves out remain. userExternalState is there
    // although terms has no externalState: store writes null for it.
    expect([...storage.items.keys()].sort()).toEqual(['userExternalState', 'userOtherState']);
  });

  it('returns no sign-out URL if the provider has none', async () => {
    const { ask, service } = start();
    const { result, sent } = await ask(service.getLogoutUrl(''), 'get_logout_url', null);
    expect(result).toBeUndefined();
    expect(sent).toEqual({ redirect_uri: '', apikey: 'sample-key' });
  });
});
