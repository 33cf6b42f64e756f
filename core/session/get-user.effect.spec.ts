import { TestBed } from '@angular/core/testing';
import { OptInService } from '../opt-ins/opt-in.service';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { SettingsService } from '../programme/settings.service';
import { CardRenewService } from './card-renewal/card-renew.service';
import { GetUserEffect } from './get-user.effect';
import { LoginCheckSuccess } from './login.actions';
import { JWT_KEY, memberToken, settle, startSession } from './session.testing';
import { UpdateLastLoginEffect } from './update-last-login.effect';
import { GetUser, GetUserSuccess, UpdateLastLogin } from './user.actions';

describe('the member record', () => {
  const start = () => {
    const token = memberToken();
    const session = startSession([GetUserEffect, UpdateLastLoginEffect], { [JWT_KEY]: token });
    session.store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token }));
    session.heard();
    return session;
  };

  it('is kept on the page and on the device', async () => {
    const { network, store, storage, heard, user } = start();
    store.dispatch(GetUser());
    network
      .expectOne(({ url }) => url.endsWith('/user/get'))
      .flush({ content: { id: 7, optIn: 1 } });
    await settle();
    expect(heard()).toEqual(['[User] Get User', '[User] Get User Success']);
    expect(user().user).toEqual({ id: 7, optIn: 1 });
    expect(storage.items.get('user')).toBe('{"id":7,"optIn":1}');
  });

  it.each([
    ['a notice', { renew: { step: 'must-renew' } }, { step: 'must-renew' }],
    ['nothing', null, null],
  ])('signs out when it cannot be had, and hands on %s about the card', (_, body, notice) => {
    const { network, store, heard } = start();
    store.dispatch(GetUser());
    network
      .expectOne(({ url }) => url.endsWith('/user/get'))
      .flush(body, { status: 403, statusText: 'Forbidden' });
    expect(heard()).toEqual(['[User] Get User', '[User] Get User Failure', '[User] Logout']);
    expect(TestBed.inject(CardRenewService).displayCardRenewModal$.value).toEqual(notice);
  });

  it.each([
    ['banner', 0, true],
    ['banner', 1, false],
    [undefined, null, true],
    ['notif', 0, false],
  ])('asks for consent in the style %s after the answer %s: %s', (style, optIn, shown) => {
    const { store } = start();
    const modules = style && { opt_in_banner: { is_enabled: true, value: { style } } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_SETTING_MOCK.definition, modules: modules || undefined },
    });
    store.dispatch(GetUserSuccess({ id: 7, optIn }));
    expect(TestBed.inject(OptInService).displayOptInBanner$.value).toBe(shown);
  });

  it('tells the API the moment of the sign-in by the clock of the device', () => {
    vi.useFakeTimers({ now: new Date(2024, 2, 5, 15, 10, 7) });
    try {
      const { network, store, heard } = start();
      store.dispatch(UpdateLastLogin());
      const { request } = network.expectOne(({ method }) => method === 'PATCH');
      expect(request.body).toContain('lastLogin=2024-03-05%2015%3A10%3A07');
      heard();
    } finally {
      vi.useRealTimers();
    }
  });
});
