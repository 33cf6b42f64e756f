/*
 * Runs the effects of the sign-in links together and checks where a link leaves the visitor: the
 * page, the session state, the storage and the alerts. `open` starts with another member's traces,
 * dispatches the link's action and answers its request if there is one. The tables cover links
 * that sign in, links that are rejected and links that first lead to a form. Some later tests use
 * a failed link to begin with an empty storage, then dispatch a second link.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { Action } from '@ngrx/store';
import { SetLangSuccess } from '../../languages/lang.actions';
import { SendTrack } from '../../events/tracking.actions';
import { LANG_LIST } from '../../programme/language.model';
import { AlertService } from '../../screens/alerts/alert.service';
import { AutoLoginEffect } from './auto-login.effect';
import { CardRenewService } from '../card-renewal/card-renew.service';
import {
  AutoLogin,
  NewsletterLogin,
  OtpRedirect,
  SimpleLogin,
  TeaserLogin,
} from '../login.actions';
import { MailedLinkEffect } from './mailed-link.effect';
import { OtpRedirectEffect } from './otp-redirect.effect';
import { RedirAfterLogin } from '../redir-after-login';
import { JWT_KEY, memberToken, settle, startSession } from '../session.testing';
import { TeaserLoginEffect } from '../teaser/teaser-login.effect';

const FIRST_FORM = '/fr/autologin/first-connection-information';
const live = memberToken();
/**
 * `exp` counts seconds since 1970, so 1 is long past.
 */
const stale = memberToken({ exp: 1 });
const firstTime = memberToken({ need_info_first_connexion: true });
const user = { id: 7 };
const state = 'faq';
const data = { lang: 'fr', s: 'spring' };

const otp = OtpRedirect({ jwt: 'k3y', state, data });
const newsletter = NewsletterLogin({ newsletterToken: 'k3y', state, data });
const simple = SimpleLogin({ simpleLoginToken: 'k3y', state, data });
const teaser = TeaserLogin({ token: 'k3y', target: 'faq' });
/**
 * Autologin links carry the member's token themselves, so a case varies the claims to make the
 * link expired or barred.
 */
const autologin = (claims = {}) => AutoLogin({ jwt: memberToken(claims), state, data });

describe('sign-in links', () => {
  /** Starts with the traces of another member's session. */
  const open = async (action: Action, answer?: object | null) => {
    // The token, the user and `updateUser` belong to somebody else. A link that signs in must
    // replace the token, and a rejected one must leave none of them behind.
    const session = startSession(
      [OtpRedirectEffect, AutoLoginEffect, MailedLinkEffect, TeaserLoginEffect],
      { [JWT_KEY]: memberToken({ jti: 'other' }), user: '{"id":3}', updateUser: 'other' },
    );
    // The landing waits until the language has been checked. This language gives the `/fr` in the
    // expected addresses.
    session.store.dispatch(SetLangSuccess(LANG_LIST[0]));
    const alert = vi.fn();
    // One mock stands for both methods, so an alert is recorded whichever of them an effect calls.
    Object.assign(TestBed.inject(AlertService), { error: alert, show: alert });
    const router = TestBed.inject(Router);
    // Starts on a URL with a query, so that parameters of the link left in the final address would
    // show up.
    await router.navigateByUrl('/fr/link/k3y?s=spring&state=faq');
    session.heard();
    session.store.dispatch(action);
    // Undefined means that no request is expected, as for autologin links, whose token is read on
    // the spot. Null is an answer too: a 400 without a body.
    if (answer !== undefined) {
      await settle();
      session.network
        .expectOne(({ urlWithParams }) =>
          /gtfotp|newsletter_token|simple-login|teaser/.test(urlWithParams),
        )
        .flush(answer, { status: answer ? 200 : 400, statusText: 'Status' });
    }
    await settle();
    return { ...session, alert, router };
  };

  const arrived = '[User] Member Arrived';
  // `after` lists only the last actions, as many as the case names. For a newsletter link these
  // are the arrival and the tracking that follows it.
  it.each<[as: string, action: Action, answer: object | undefined, after: string[]]>([
    ['one-time', otp, { content: { token: live, user } }, [arrived]],
    ['autologin', autologin(), undefined, [arrived]],
    ['newsletter', newsletter, { token: live, user }, [arrived, '[Tracking] Send Track']],
    ['magic', simple, { token: live, user }, [arrived, '[Tracking] Send Track']],
    ['teaser', teaser, { token: live, user }, [arrived, '[Lang] Set Lang']],
  ])('a valid %s link signs in and opens its target', async (_, action, answer, after) => {
    const { heard, router, storage, user } = await open(action, answer);
    expect(user().loggedIn).toBe(true);
    // The stored token and the one in the state must agree, which also shows that the other
    // member's token is gone.
    expect(storage.items.get(JWT_KEY)).toBe(user().jwt);
    expect(storage.items.has('updateUser')).toBe(false);
    expect(heard().slice(-after.length)).toEqual(after);
    // Accepts the target with or without the language prefix.
    expect(router.url).toMatch(/^(\/fr)?\/faq$/);
  });

  // The token is live here and the bar stands in the user record. For the autologin link below, it
  // stands in the claims of the token.
  const barred = { token: live, user: { ...user, external_state: false } };
  const expired = 'ZELBO.user.error.newsletter_link_expired';
  // The last two columns are the message of the single alert and the `error` in the URL. The cases
  // here have one or the other, or neither: an expired autologin link just opens the public home.
  it.each<[as: string, action: Action, answer?: object | null, alert?: unknown, error?: string]>([
    ['one-time link that is used up', otp, null, expired],
    ['one-time link with a dead token', otp, { content: { token: stale, user } }, expired],
    ['autologin link that has expired', autologin({ exp: 1 })],
    ['autologin link that nobody can read', AutoLogin({ jwt: 'x', state, data })],
    [
      'autologin link of somebody barred',
      autologin({ other_state: false }),
      undefined,
      undefined,
      'invalid-other-state',
    ],
    ['newsletter link that has expired', newsletter, null, expired],
    ['newsletter link without a member', newsletter, { token: live }, expired],
    ['newsletter link of somebody barred', newsletter, barred, undefined, 'invalid-external-state'],
    ['magic link that is used up', simple, null, expired],
    ['teaser link without a member', teaser, { token: live }, 'ZELBO.teaser.error.token'],
  ])('a %s does not sign in', async (_, action, answer, told, error) => {
    const { alert, router, storage, user } = await open(action, answer);
    expect(user()).toMatchObject({ loginChecked: true, loggedIn: false });
    expect(user().jwt ?? null).toBeNull();
    // The traces of the earlier member must be gone as well, so a failed link also ends a session
    // that was open before.
    expect([...storage.items.keys()]).toEqual([]);
    expect(alert.mock.calls).toEqual(told ? [[told]] : []);
    expect(router.url).toBe(error ? `/fr?error=${error}` : '/fr');
  });

  // The autologin link needs no request, while the one-time link receives the same token in its
  // answer.
  it.each([
    ['autologin', AutoLogin({ jwt: firstTime, state, data }), undefined],
    ['one-time', otp, { content: { token: firstTime, user } }],
  ])('an %s link first opens the form for new members', async (_, action, answer) => {
    const { actions, router, storage, user } = await open(action, answer);
    expect(router.url).toBe(FIRST_FORM);
    expect(actions.filter(({ type }) => type === SendTrack.type)).toHaveLength(1);
    // Stored under its own key, not as a session
    expect(storage.items.get('linkToken')).toBe(firstTime);
    // The state holds the token although nobody is signed in. `loggedIn` therefore cannot be
    // derived from the presence of a token.
    expect(user()).toEqual({ loginChecked: true, loggedIn: false, jwt: firstTime });
    expect(storage.items.has(JWT_KEY)).toBe(false);
  });

  it('opens the stored URL once', async () => {
    const { router, storage, store, network } = await open(simple, null);
    // Set after the first link, because a failed sign-in leaves the storage empty. The second link
    // finds the address and prefers it to its own target, `faq`.
    storage.items.set(RedirAfterLogin.Key, '/fr/contact?a=b%3Dc');
    store.dispatch(simple);
    // The answer has no user, and a token alone is enough for this kind of link.
    network.expectOne(({ url }) => url.endsWith('check-token')).flush({ token: live });
    await settle();
    // The encoded `%3D` must survive, or the value `b=c` would change on the way through the
    // router.
    expect(router.url).toBe('/fr/contact?a=b%3Dc');
    // Removed once used, so that the next sign-in does not open the same page again.
    expect(storage.items.has(RedirAfterLogin.Key)).toBe(false);
  });

  // The one-time answer contains `last_login`, which is stored at once. The other answer has no
  // user, so nothing is stored until the member record arrives.
  it.each<[string, Action, object, string | undefined]>([
    [
      'its answer',
      otp,
      { content: { token: live, user: { id: 7, last_login: '04/03/2026' } } },
      '04/03/2026',
    ],
    ['the record that follows', simple, { token: live }, undefined],
  ])('reads the last sign-in from %s', async (_, link, answer, lastLogin) => {
    const { storage, store, network } = await open(simple, null);
    // A value left by another member. In both cases it must disappear, even where no new one
    // replaces it yet.
    storage.items.set('lastLogin', 'somebody else');
    store.dispatch(link);
    // The pattern covers both kinds of link: `check-token` for the simple one and `gtfotp` for the
    // one-time one.
    network.expectOne(({ url }) => /check-token|gtfotp/.test(url)).flush(answer);
    await settle();
    expect(storage.items.get('lastLogin')).toBe(lastLogin);
  });

  // The notice arrives inside the `user` record of the answer and must be published unchanged.
  it('publishes the card notice of a newsletter link', async () => {
    const renew = { step: 'alerting-must-renew' };
    await open(newsletter, { token: live, user: { ...user, renew } });
    expect(TestBed.inject(CardRenewService).displayCardRenewModal$.value).toEqual(renew);
  });
});
