/*
 * Runs real navigations past TeaserGuard and compares the final URL and the number of dialogs
 * opened.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TemplateService } from '../../screens/template.service';
import { LoginCheckSuccess, TeaserLoginSuccess } from '../login.actions';
import { memberToken, settle, startSession } from '../session.testing';
import { TeaserGuard } from './teaser.guard';

describe('TeaserGuard', () => {
  const jwt = memberToken();
  const guest = TeaserLoginSuccess({ user: { id: 7, roles: ['ROLE_TEASER'] }, jwt });
  const member = LoginCheckSuccess({ user: { id: 8 }, token: jwt });

  // Columns: name, arrival action, requested page, final URL, dialogs. '/fr/account/savings'
  // contains '/account', so the guest is stopped. It is the first navigation, with no page to stay
  // on, hence '/home-connected'.
  it.each([
    ['a guest', guest, '/fr/faq', '/fr/faq', 0],
    ['a guest', guest, '/fr/account/savings', '/home-connected', 1],
    ['a member', member, '/fr/account/savings', '/fr/account/savings', 0],
  ])('takes %s from %s to %s', async (_, arrival, page, opened, dialogs) => {
    const { store } = startSession([]);
    const openModal = vi.spyOn(TestBed.inject(TemplateService), 'openModal');
    openModal.mockReturnValue({} as ReturnType<TemplateService['openModal']>);
    const router = TestBed.inject(Router);
    // '/home-connected' matches the outer wildcard, which has no guard, so the redirect can
    // finish.
    router.resetConfig([
      { path: 'fr', canActivateChild: [TeaserGuard], children: [{ path: '**', children: [] }] },
      { path: '**', children: [] },
    ]);
    store.dispatch(arrival);
    await router.navigateByUrl(page);
    await settle();
    expect([router.url, openModal.mock.calls.length]).toEqual([opened, dialogs]);
  });
});
