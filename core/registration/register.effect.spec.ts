/*
 * Tests the registration effects together with those for user and cart, with requests answered by
 * hand. A case starts a session with chosen stored data, sends an action, answers the requests it
 * causes and then checks address, user state, storage and recorded actions. Because the effects
 * wait for storage and for each other, the order in which a case gives its answers is part of what
 * it tests.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { Action } from '@ngrx/store';
import { CartEffect } from '../cart/cart.effect';
import { AlertService } from '../screens/alerts/alert.service';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { CardActivationModuleEnabledGuard } from '../screens/module.guards';
import { GetUserEffect } from '../session/get-user.effect';
import { AutoLogin, AutoLoginFailure, LoginCheckFailure } from '../session/login.actions';
import { JWT_KEY, memberToken, settle, startSession } from '../session/session.testing';
import {
  AutoLoginRegister,
  CardLessRegister,
  Register,
  RegisterFailure,
  RewardPointsRegister,
  SimpleRegister,
  SmoothRegister,
  type RewardPointsRegisterRequest,
} from './register.actions';
import { RegisterEffect } from './register.effect';

const token = memberToken();
const member = { firstname: 'Noor', email: 'noor@example.com', password: 'Welcome-2026' };
/**
 * Storage of a visitor whose card has been checked but who has not registered yet. The card number
 * and create token return in the request body of the first test.
 */
const started = { cardNumber: '4820', createToken: 'create', registerUser: { firstname: 'Noor' } };
/**
 * The token stands in the second entry of content, after an empty one, and has to be found there.
 */
const registered = { content: [{}, { token }] };
const question = { id: 1, question: 'Why?', answer: '0' };

describe('registering', () => {
  // Begins with the checked card by default; pass an empty object for a visitor with nothing
  // stored. The error alert is replaced by a spy, so calls can be counted without showing
  // anything.
  function start(stored: Record<string, unknown> = started) {
    const session = startSession([RegisterEffect, GetUserEffect, CartEffect], stored);
    session.store.dispatch(LoginCheckFailure());
    const alert = vi.spyOn(TestBed.inject(AlertService), 'error').mockReturnValue();
    // match also removes the requests it returns from the open ones, so a request can be fetched
    // only once, either here or through answer.
    const calls = (path: string) => session.network.match(({ url }) => url.includes(path));
    // Settles before looking for the request, since the effect may first read from storage, and
    // again after the answer, so that the follow-up actions and navigation are done. It returns
    // the request body as text for checks on what was sent.
    const answer = async (path: string, body: object | null, status = 200) => {
      await settle();
      const [call] = calls(path);
      call.flush(body, { status, statusText: 'Answered' });
      await settle();
      return String(call.request.body);
    };
    // heard empties the list of recorded actions, so later checks on actions see only what this
    // action has set off.
    const send = (action: Action) => {
      session.heard();
      session.store.dispatch(action);
    };
    return { ...session, alert, answer, calls, send, router: TestBed.inject(Router) };
  }

  // The questions are optional: an empty content and a server error both have to end on the
  // welcome page, and only a list with an entry opens the quiz.
  it.each([
    ['to the questions', { code: 1, content: { questions: [question] } }, 200, 'quiz-question'],
    ['to the welcome without questions', { code: 1, content: {} }, 200, 'confirmation'],
    ['to the welcome if they do not come', null, 500, 'confirmation'],
  ])('with a card signs in and opens %s', async (_, questions, status, page) => {
    const { actions, answer, heard, router, send, storage, user } = start();
    send(Register(member));
    const body = await answer('/user/save', registered);
    // The form values in member contain neither field. Both come from storage, where register$
    // picks them up.
    expect(body).toContain('card=4820&create_token=create');
    // The whole storage is compared, which shows that the card data are gone and only the session
    // token is left.
    expect(Object.fromEntries(storage.items)).toEqual({ [JWT_KEY]: token });
    expect(user()).toMatchObject({ loggedIn: true, jwt: token });
    // The effect waits for the user.
    await answer('/program/questions/register', questions, status);
    // The questions have been answered, but the address must not change until the user has been
    // loaded as well.
    expect(router.url).toBe('/');
    await answer('/user/get', { content: { id: 7 } });
    expect(router.url).toBe(`/register/${page}`);
    const types = heard();
    expect(types.indexOf('[Cookies] Initialize Cookies')).toBeLessThan(
      types.findIndex((type) => /GetQuestions (Success|Failure)/.test(type)),
    );
    expect(actions).toEqual([]);
  });

  // The last column is the tracking event expected besides the start event; undefined means that
  // none may follow. The second row has status 200 but code 2, and must still count as a failure.
  it.each([
    ['refused', 400, { message_code: 'user.already.exist.error' }, 'Regis_42'],
    ['refused in spite of its status', 200, { code: 2, message_code: 'x' }, undefined],
    [
      'with a card that has to be checked again',
      400,
      { message_code: 'error.invalid_create_token' },
      'Regis_43',
    ],
    ['stopped by an error', 503, { isTemporary: true }, undefined],
  ])('keeps the card of a registration that is %s', async (_, status, refusal, tagId) => {
    const { actions, answer, send, storage, user } = start();
    send(Register(member));
    await answer('/user/save', refusal, status);
    expect(user().loggedIn).toBe(false);
    // The card may be forgotten only after a successful registration, or the member would have to
    // check it again to retry.
    expect(Object.fromEntries(storage.items)).toEqual(started);
    // Null would clear the error.
    expect(actions).toContainEqual(RegisterFailure({ ...refusal }));
    // Regis_41 is sent at the start of every attempt and is left out. For the first row the
    // recorded events Regis_41 and Regis_42 thus become a list with Regis_42 alone.
    const counted = actions.flatMap((action) => {
      const { payload } = action as { payload?: { tagId?: string } };
      return payload?.tagId && payload.tagId !== 'Regis_41' ? [payload.tagId] : [];
    });
    expect(counted).toEqual(tagId ? [tagId] : []);

    // The effect must survive a failure.
    send(Register(member));
    await answer('/user/save', registered);
    expect(user().loggedIn).toBe(true);
  });

  // The link's token is in the state only and has to outlive both a failed sign-in and a refused
  // form, as the second request still needs it.
  it('after an autologin link sends its token, also after a failure', async () => {
    const { answer, calls, router, send, storage, user } = start({});
    send(AutoLogin({ jwt: token, state: null, data: {} }));
    send(AutoLoginFailure(false));
    send(AutoLoginRegister(member));
    await answer('/user/autologin_save', { message_code: 'no' }, 400);
    send(RegisterFailure(null));
    send(AutoLoginRegister(member));
    // Fetched directly instead of through answer, because the header has to be checked before the
    // request is answered.
    const [second] = calls('/user/autologin_save');
    expect(second.request.headers.get('Authorization')).toBe(`Bearer ${token}`);
    // Some back ends leave out the id.
    second.flush({ user: { firstname: 'Noor' } });
    await settle();
    await answer('/user/get', { content: { id: 7 } });
    expect(user()).toMatchObject({ loggedIn: true, jwt: token });
    // The session is stored for a reload.
    expect(storage.items.get(JWT_KEY)).toBe(token);
    // Without content there are no questions. The address begins with autologin, the name given to
    // GetQuestions by this way.
    await answer('/program/questions/register', { code: 0 });
    expect(router.url).toBe('/autologin/confirmation');
  });

  // Starts with a stored card on purpose, to show that this way clears it too. The answer has no
  // token, so no session may be opened or stored.
  it('without a card does not sign in before the address is confirmed', async () => {
    const { answer, router, send, storage, user } = start();
    send(CardLessRegister({ cardLessRegisterRequest: member, reCaptchaToken: 'human' }));
    expect(await answer('/user/save_cardless', {})).toContain('recaptcha=human');
    expect(router.url).toBe('/register/to-confirm');
    expect([...storage.items]).toEqual([]);
    expect(user().loggedIn).toBe(false);
  });

  // Both links carry the same facts under different field names, card and createToken against
  // card_info and create_token. They open the same form and differ in the query parameter.
  it.each<[name: string, action: Action, path: string, answer: object, address: string]>([
    [
      'the insurer’s',
      SmoothRegister({ createToken: 'T' }),
      '/retrieve-inscription-infos/T',
      { card: { card_number: '99', serial: 'Basic' }, createToken: 'new', userInfos: {} },
      '/register/information?smooth-register=1',
    ],
    [
      'a mailed',
      SimpleRegister({ simpleRegisterToken: 'T' }),
      '/simple-register/check-token',
      { card_info: { card_number: '99', serial: 'Basic' }, create_token: 'new', user_info: {} },
      '/register/information?simple-register=1',
    ],
  ])('%s link opens the form, or shows an error', async (_, action, path, body, address) => {
    const { alert, answer, router, send, storage } = start();
    send(action);
    await answer(path, body);
    expect(router.url).toBe(address);
    // The data of a previous visitor are removed.
    expect(Object.fromEntries(storage.items)).toEqual({ cardNumber: '99', createToken: 'new' });

    // The same link fails the second time. One alert in total shows that the first, successful run
    // raised none.
    send(action);
    await answer(path, { message_code: 'expired' }, 400);
    expect(router.url).toBe('/');
    expect(alert).toHaveBeenCalledOnce();
  });

  it('refuses a link if the programme registers nobody by card', async () => {
    const { alert, answer, router, send, storage } = start({});
    const canActivate = [CardActivationModuleEnabledGuard];
    // Put in front of the other routes so that it matches first. Its guard looks at the modules
    // set below, which contain only login_type.
    const closed = { path: ':language/register/information', canActivate, loadChildren: () => [] };
    router.resetConfig([closed, ...router.config]);
    const modules = { login_type: { is_enabled: true, value: { open: true } } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_SETTING_MOCK.definition, modules },
    });
    send(SmoothRegister({ createToken: 'T' }));
    await answer('/retrieve-inscription-infos/T', { card: { card_number: 99 }, createToken: 1 });
    // Storage must stay empty: the form page is found closed before the card from the link is
    // stored.
    expect([router.url, alert.mock.calls.length, storage.items.size]).toEqual(['/', 1, 0]);
  });

  it('after single sign-on returns to the provider', async () => {
    const { answer, router, send } = start({});
    // The cast allows a single field, as only the address after the answer is checked here.
    const rewardPointsRegisterRequest = { otherId: 1 } as RewardPointsRegisterRequest;
    send(RewardPointsRegister({ rewardPointsRegisterRequest }));
    await answer('/user/save_reward_points', {});
    expect(router.url).toBe('/sso-direct');
  });
});
