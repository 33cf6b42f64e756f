/*
 * Tests the rendered footer for both screen widths, two languages, two programmes and changing
 * sign-in states. `show` fakes the width, sets the programme and language and only then creates
 * the component. The other helpers find links and buttons by parts of their translation keys.
 * Sign-in changes are dispatched to the store afterwards, so the tests also prove that the footer
 * updates itself.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { SetLangSuccess } from '@core/languages/lang.actions';
import { TemplateService } from '@core/screens/template.service';
import { NativeShellService } from '@core/native/native-shell.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '@core/samples/program.samples';
import { LoginSuccess } from '@core/session/login.actions';
import { LogoutSuccess } from '@core/session/logout.actions';
import { startSession } from '@core/session/session.testing';
import { SettingsService } from '@core/programme/settings.service';
import { FooterComponent } from './footer.component';

const PHONE = 390;
const DESKTOP = 1280;

describe('FooterComponent', () => {
  // Stands in for the template service's method, so a test can check the arguments without opening
  // a dialog.
  const openModal = vi.fn();
  let session: ReturnType<typeof startSession>;
  let fixture: ComponentFixture<FooterComponent>;

  async function show(width: number, { language = 'fr', programme = 31 } = {}): Promise<void> {
    // Reads the first number of a media query as a minimum width: for 768, the phone with 390 does
    // not match and the desktop with 1280 does. A query without a number gives NaN, and so no
    // match.
    const matches = (query: string) => width >= Number(/\d+/.exec(query)?.[0]);
    const observer = { observe: () => new BehaviorSubject({}), isMatched: matches };
    TestBed.configureTestingModule({
      providers: [
        { provide: TemplateService, useValue: { openModal } },
        { provide: BreakpointObserver, useValue: observer },
      ],
    });
    session = startSession([]);
    // Health-care links depend on the programme id alone; the default 31 belongs to a standard
    // programme.
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_DEFINITION_MOCK, id: programme },
    });
    session.store.dispatch(SetLangSuccess({ code: language, name: language, culture: language }));
    // Takes over the current platform, so a test that fakes the native app must do so before it
    // calls `show`.
    TestBed.inject(NativeShellService).setPlatformInfo();
    fixture = TestBed.createComponent(FooterComponent);
    await fixture.whenStable();
  }

  // Cuts everything up to the last dot, so `ZELBO.footer.links.bremo_faq` becomes `bremo_faq`.
  const texts = (selector: string) =>
    [...(fixture.nativeElement as Element).querySelectorAll(selector)].map((element) =>
      element.textContent.trim().replace(/^.*\./, ''),
    );
  const link = (name: string) =>
    [...(fixture.nativeElement as Element).querySelectorAll('a')].find((element) =>
      element.textContent.includes(name),
    );
  // Presses the first button that contains the name. `bremo_cookies` is also part of
  // `bremo_cookiesprefs`, so closing the group relies on its own button coming first.
  const press = async (name: string) => {
    [...(fixture.nativeElement as Element).querySelectorAll('button')]
      .find((button) => button.textContent.includes(name))
      ?.click();
    await fixture.whenStable();
  };

  it('links to pages and sites in the current language, sites in a new tab', async () => {
    await show(DESKTOP, { language: 'nl' });
    // Routes get the language as their first segment, whereas links to sites use the Dutch path
    // from the link data.
    expect(link('bremo_faq')?.getAttribute('href')).toBe('/nl/faq');
    expect(link('vie_privee')?.href).toBe(
      'http://client.test/nl/privacy-cookiebeleid/privacy-clausule',
    );
    expect(link('vie_privee')?.target).toBe('_blank');
    expect(link('bremo_sitebank')?.href).toBe('http://bank.test/nl/');
  });

  it('shows other links for health-care programmes', async () => {
    await show(DESKTOP, { programme: 178 });
    expect(link('bremo_program')?.href).toBe('http://health-care.test/');
    // Health-care programmes list the contact form directly, without a group around it.
    expect(texts('section:nth-child(3) li')).toEqual(['bremo_contactsuggest', 'bremo_faq']);
  });

  it('opens a group, and the cookie settings inside it', async () => {
    await show(DESKTOP);
    // Sub-links are not in the document while their group is closed, hence undefined here and
    // again after the last press.
    expect(link('bremo_cookiesgestion')).toBeUndefined();
    await press('bremo_cookies');
    expect(link('bremo_cookiesgestion')).toBeDefined();
    await press('bremo_cookiesprefs');
    // The link data names its callback only as a string, so this also proves that the name leads
    // to the right method.
    expect(openModal).toHaveBeenCalledWith('cookieConfigModal', {
      panelClass: 'cookie_modal',
      data: { mode: 'complete' },
    });
    await press('bremo_cookies');
    expect(link('bremo_cookiesgestion')).toBeUndefined();
  });

  it('expands groups on phones, for members and visitors', async () => {
    await show(PHONE);
    const contact = () => texts('#collapse2 li');
    // Nothing has been dispatched about the session, so it is unknown whether someone is signed
    // in. The contact group is left out until then, to avoid showing links that would change a
    // moment later.
    expect(contact()).toEqual(['bremo_faq']);
    session.store.dispatch(LogoutSuccess());
    await fixture.whenStable();
    expect(contact()).toEqual(['bremo_contactform', 'bremo_faq']);
    // Only the contact group is replaced for visitors; the cookie group is unfolded into its two
    // links for them as well.
    expect(texts('#collapse1 li').slice(-2)).toEqual([
      'bremo_cookiesprefs',
      'bremo_cookiesgestion',
    ]);
    session.store.dispatch(LoginSuccess({ token: 'token' } as never));
    await fixture.whenStable();
    // For members the contact group gives way to its own two sub-links, in the order of the link
    // data.
    expect(contact()).toEqual(['bremo_contactsuggest', 'bremo_contactcode', 'bremo_faq']);
  });

  it('shows the version in test builds of the phone app', async () => {
    // Has to come before `show`, which reads the platform. The version is mocked on the prototype
    // because the service instance does not exist yet.
    vi.stubGlobal('Capacitor', { getPlatform: () => 'ios' });
    const version = vi.spyOn(NativeShellService.prototype, 'getVersion').mockResolvedValue('4.2.0');
    // A mocked prototype would also affect later tests, so it is restored even if this one fails.
    onTestFinished(() => version.mockRestore());
    await show(PHONE);
    expect((fixture.nativeElement as Element).textContent).toContain('4.2.0-testing');
    // In the native app, links to sites stay in the same window instead of opening a new tab.
    expect(link('bremo_sitebank')?.target).toBe('_self');
  });
});
