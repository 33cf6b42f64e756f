/*
 * Checks when the welcome message appears and what ends it: the close button, its display time or
 * an earlier visit. Each test starts a session with chosen stored values and a message for first
 * logins, then looks at the rendered text. The session also records the dispatched actions and the
 * storage, which show the tracking of links and whether closing is remembered.
 */
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '@core/samples/program.samples';
import { AuthenticationService } from '@core/session/authentication.service';
import { settle, startSession } from '@core/session/session.testing';
import type { WelcomeMessageVariant } from '@core/shell/banners/welcome-message';
import { SettingsService } from '@core/programme/settings.service';
import { BannerWelcomeMessageComponent } from './banner-welcome-message.component';

describe('BannerWelcomeMessageComponent', () => {
  let session: ReturnType<typeof startSession>;
  let fixture: ComponentFixture<BannerWelcomeMessageComponent>;

  // Prepares session and settings before it creates the component. Entries of `stored` come last
  // and so replace the default member: `user: null` starts without one.
  async function show(variant: WelcomeMessageVariant, stored = {}): Promise<void> {
    const user = JSON.stringify({ id: 7, firstname: 'Lotte' });
    session = startSession([], { user, ...stored });
    const definition = {
      ...PROGRAM_DEFINITION_MOCK,
      webSettings: {
        ...PROGRAM_DEFINITION_MOCK.webSettings,
        welcome_message: { firstLogin: { isEnabled: true, ...variant } },
      },
    };
    TestBed.inject(SettingsService).setSetting({ ...PROGRAM_SETTING_MOCK, definition });
    fixture = TestBed.createComponent(BannerWelcomeMessageComponent);
    await settle();
  }
  const page = () => fixture.nativeElement as Element;

  it("shows the member's name, until closed", async () => {
    const message = 'Bonjour {{ userFirstname }}, <a href="/fr/faq"><b>par ici</b></a>';
    await show({ message });
    expect(page().textContent).toContain('Bonjour Lotte');

    const link = page().querySelector('a');
    // Keeps the click from leaving the test page, while the banner can still see it.
    link?.addEventListener('click', (event) => event.preventDefault());
    // Drops the actions of the start-up, so that the list below holds only what the clicks cause.
    session.actions.length = 0;
    // The first click lands on an element inside the link and must still be traced to the link.
    // The second lands on the message outside it and must add no action, hence exactly one.
    page().querySelector('b')?.click();
    page().querySelector<HTMLElement>('.message')?.click();
    expect(session.actions).toEqual([
      expect.objectContaining({
        payload: { tagId: 'Nav_ext', kValue: 'toolbar_hello', value: { link: link?.href } },
      }),
    ]);

    page().querySelector('button')?.click();
    await settle();
    expect(page().textContent).toBe('');
    expect(session.storage.items.get('hideWelcomeMessages')).toBe(true);
  });

  it('shows at once if the last visit is known', async () => {
    // No member is known yet, so the name is left blank and the text reads "Bonjour !", with a
    // no-break space before the mark. The name is filled in once the member arrives.
    await show({ message: 'Bonjour {{ userFirstname }} !' }, { user: null, lastLogin: '' });
    expect(page().textContent).toContain('Bonjour\u00a0!');
    TestBed.inject(AuthenticationService).user$.next({ id: 7, firstname: 'Lotte' });
    await settle();
    expect(page().textContent).toContain('Bonjour Lotte\u00a0!');
  });

  it('treats a member with an earlier visit as known', async () => {
    // The only difference from the default member is `last_login`, which is enough to rule out the
    // message for first logins.
    const known = { id: 7, firstname: 'Lotte', last_login: '12/01/2020' };
    await show({ message: 'Bonjour' }, { user: JSON.stringify(known) });
    expect(page().textContent).toBe('');
  });

  it('stays hidden once closed', async () => {
    // The same storage entry that the close button sets in the first test.
    await show({ message: 'Bonjour' }, { hideWelcomeMessages: true });
    expect(page().textContent).toBe('');
  });

  it('closes after its display time, unless destroyed before', async () => {
    // The fake clock also moves along with real time, so that waiting helpers such as `vi.waitFor`
    // don't hang.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    await show({ message: 'Bonjour', displayTime: 10 });
    expect(page().textContent).toContain('Bonjour');
    // `displayTime` is in seconds: 10 means 10,000 ms.
    vi.advanceTimersByTime(10_000);
    await vi.waitFor(() => expect(page().textContent).toBe(''));

    // The first half has already used the injector, so a second session needs a new one.
    TestBed.resetTestingModule();
    await show({ message: 'Bonjour', displayTime: 10 });
    fixture.destroy();
    vi.advanceTimersByTime(10_000);
    await settle();
    // Closing would have stored this entry, so its absence shows that the timer did nothing after
    // the component was destroyed.
    expect(session.storage.items.has('hideWelcomeMessages')).toBe(false);
    vi.useRealTimers();
  });
});
