/*
 * Opens the teaser dialog for a signed-in teaser member on a partner page, then checks two ways it
 * can end. The page stays after a password sign-in, and gives way to the start page when the
 * session is gone.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { LoginFailure, TeaserLoginSuccess } from '../login.actions';
import { RedirAfterLogin } from '../redir-after-login';
import { memberToken, settle, startSession } from '../session.testing';
import { MemberArrived } from '../user.actions';
import { DefaultTeaserModalComponent } from './teaser-modal.component';

describe('DefaultTeaserModalComponent', () => {
  async function open() {
    const closed = new Subject<void>();
    // close emits on closed, as in the real dialog, so the component's afterClosed handler runs in
    // the test.
    const dialog = { afterClosed: () => closed, close: vi.fn(() => closed.next()) };
    TestBed.overrideProvider(MatDialogRef, { useValue: dialog });
    const session = startSession([]);
    const user = { id: 7, roles: ['ROLE_TEASER'] };
    session.store.dispatch(TeaserLoginSuccess({ user, jwt: memberToken() }));
    const router = TestBed.inject(Router);
    // The component reads router.url in its constructor, so the navigation must be over before it
    // is created.
    await router.navigateByUrl('/fr/partner-detail/acme');
    TestBed.createComponent(DefaultTeaserModalComponent);
    return { ...session, dialog, router };
  }

  it('closes after a sign-in with a password, and remembers its page for single sign-on', async () => {
    const { dialog, router, storage, store } = await open();
    await settle();
    expect(storage.items.get(RedirAfterLogin.Key)).toBe('/fr/partner-detail/acme');
    store.dispatch(MemberArrived({ way: 'password', userId: 8 }));
    expect(dialog.close).toHaveBeenCalledOnce();
    await settle();
    expect(router.url).toBe('/fr/partner-detail/acme');
  });

  it('leaves the page if a failed sign-in has ended the session', async () => {
    const { dialog, router, store } = await open();
    // The store no longer reports a signed-in member when the dialog closes, which is what sends
    // the router to '/'.
    store.dispatch(LoginFailure({}));
    dialog.close();
    await settle();
    expect(router.url).toBe('/');
  });
});
