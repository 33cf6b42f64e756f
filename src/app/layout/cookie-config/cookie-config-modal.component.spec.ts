/*
 * Tests the cookie settings dialog through the document, with the real consent effect and store.
 * Each test calls `start`, which fills the storage, signs a member in or a visitor out and
 * initialises the consents; for a member with an undecided category the dialog then opens by
 * itself. The other helpers press buttons by text and wait for the dialog to appear or go. Results
 * are read from the checkboxes, CookieService and the storage.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { COOKIES_STORAGE_KEY, CookieService } from '@core/consent/cookie.service';
import { InitializeCookies } from '@core/consent/cookies.actions';
import { CookiesEffect } from '@core/consent/cookies.effect';
import type { CookiesAuthorization } from '@core/consent/cookies.model';
import { TemplateService } from '@core/screens/template.service';
import { GetUserSuccess } from '@core/session/user.actions';
import { LoginSuccess } from '@core/session/login.actions';
import { LogoutSuccess } from '@core/session/logout.actions';
import { settle, startSession } from '@core/session/session.testing';
import { screens } from '../../templates';

// The dialog is lazy-loaded, which takes long on a busy machine.
vi.setConfig({ testTimeout: 30_000 });
const LOAD_TIMEOUT = { timeout: 10_000 };

const ANNA = 7;
/**
 * Only `mtm` is a required category here. A state of null means undecided, and an object holds one
 * decision per member id.
 */
const consent = (id: number, type: string, state: CookiesAuthorization['state']) => ({
  ...{ id, type, state, required: type === 'mtm', title: '', description: '' },
  dateAuthorization: '2026-01-01 10:00:00',
});

describe('CookieConfigModalComponent', () => {
  // Set by `start`, so a test must await that before it dispatches or reads the storage.
  let session: ReturnType<typeof startSession>;

  /** Opens a page with stored decisions. */
  async function start(
    list: ReturnType<typeof consent>[],
    signedIn = true,
    isUserLoaded = true,
  ): Promise<void> {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    // The stored list has to be in place before the consents are initialised further down.
    session = startSession([CookiesEffect], { [COOKIES_STORAGE_KEY]: list });
    TestBed.inject(TemplateService).templates$.next(screens as never);
    if (signedIn) {
      session.store.dispatch(LoginSuccess({ token: 'token' } as never));
      if (isUserLoaded) session.store.dispatch(GetUserSuccess({ id: ANNA } as never));
    } else {
      session.store.dispatch(LogoutSuccess());
    }
    // Visitors get no user id. A member's id is passed even if the user has not been loaded, which
    // the second test relies on.
    session.store.dispatch(
      InitializeCookies({ requiredOnly: !signedIn, userId: signedIn ? ANNA : undefined }),
    );
    await settle();
    // Answers the pending update calls with false; the second `settle` then lets the effects work
    // through the answers.
    session.network
      .match(({ url }) => url.endsWith('/update'))
      .forEach((call) => call.flush(false));
    await settle();
  }

  const open = async (mode: string) => {
    TestBed.inject(TemplateService).openModal('cookieConfigModal', { data: { mode } });
    await opened();
    await settle();
  };
  const dialog = () => document.querySelector('app-cookie-config-modal');
  // Waits for the heading and not just for the host element, so the content is there when a test
  // goes on.
  const opened = () =>
    vi.waitFor(() => expect(dialog()?.querySelector('h2')).toBeTruthy(), LOAD_TIMEOUT);
  const closed = () => vi.waitFor(() => expect(dialog()).toBeNull());
  const boxes = () => [...document.querySelectorAll<HTMLInputElement>('[type=checkbox]')];
  // Takes the first button whose text or aria-label contains the given part. Without a match it
  // does nothing, so a missing button shows up only in later expectations.
  const press = async (text: string) => {
    const button = [...document.querySelectorAll('button')].find(
      ({ textContent, ariaLabel }) => textContent.includes(text) || ariaLabel?.includes(text),
    );
    button?.click();
    await settle();
  };
  const stateOf = (type: string) => TestBed.inject(CookieService).findStateByType(type);

  it('cannot be closed without a decision, and refuses unticked groups', async () => {
    await start([consent(1, 'mtm', true), consent(2, 'hotjar', null), consent(3, 'google', null)]);
    await opened();
    // Angular Material looks at `keyCode`, so the made-up event needs it as well as `key`.
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', keyCode: 27 }));
    await press('dismiss');
    expect(dialog()).not.toBeNull();

    await press('quick_modal.choose');
    expect(boxes().map(({ checked, disabled }) => [checked, disabled])).toEqual([
      [true, true],
      [false, false],
      [false, false],
    ]);
    // Ticks the third box, the Google group. The optional group stays unticked, and sending must
    // record that as a refusal, not leave it undecided.
    boxes()[2].click();
    await press('modal.send');
    await closed();
    // The required category keeps its plain true, while the other two hold a decision under the
    // member's id.
    expect(session.storage.items.get(COOKIES_STORAGE_KEY)).toMatchObject([
      { state: true },
      { state: { [ANNA]: false } },
      { state: { [ANNA]: true } },
    ]);
  });

  it('takes a decision while the user is loading', async () => {
    // The third argument leaves out GetUserSuccess, so the id 7 is known only from
    // InitializeCookies.
    await start([consent(2, 'hotjar', null)], true, false);
    await opened();
    await press('quick_modal.accept');
    await closed();
    expect(stateOf('hotjar')).toEqual({ [ANNA]: true });
  });

  it('ticks completely accepted groups, and discards unsaved changes', async () => {
    await start([consent(2, 'hotjar', { [ANNA]: true }), consent(3, 'youtube', { [ANNA]: false })]);
    expect(dialog()).toBeNull();
    await open('complete');
    // The optional group is unticked because one of its two categories, youtube, is refused. The
    // Google group has no categories here, and `every` on an empty list gives true, so its box is
    // ticked.
    expect(boxes().map(({ checked }) => checked)).toEqual([true, false, true]);
    boxes()[1].click();
    // A tick reaches the state at once, before anything is sent. That is why dismissing has to put
    // the old refusal back.
    expect(stateOf('youtube')).toEqual({ [ANNA]: true });
    await press('dismiss');
    await closed();
    expect(stateOf('youtube')).toEqual({ [ANNA]: false });
  });

  it('closes at sign-out', async () => {
    await start([consent(2, 'hotjar', null)]);
    await opened();
    session.store.dispatch(LogoutSuccess());
    await settle();
    await closed();
  });

  it('shows visitors a text without settings', async () => {
    await start([consent(2, 'hotjar', null)], false);
    // Visitors have to ask for the dialog. The single button found below is the one that closes
    // it.
    TestBed.inject(CookieService).openSettings();
    await opened();
    expect(dialog()?.querySelectorAll('button')).toHaveLength(1);
    await press('dismiss');
    await closed();
  });
});
