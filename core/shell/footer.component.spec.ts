/*
 * Tests the footer's base class through a small subclass that exposes its protected members. Each
 * test starts with a new session and a new footer, then changes language or sign-in state by
 * dispatching to the store, as the footer's answers depend on both. The modal service is replaced
 * by a mock, and the session lists the dispatched actions, so that callbacks can be checked by
 * their effects.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SetLangSuccess } from '../languages/lang.actions';
import { TemplateService } from '../screens/template.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { OtpRedirectSuccess } from '../session/login.actions';
import { startSession } from '../session/session.testing';
import { SettingsService } from '../programme/settings.service';
import { DefaultFooterComponent } from './footer.component';
import type { FooterElement, FooterLink } from './footer.model';

/** A client footer that uses every member of the base class. */
@Component({
  selector: 'app-footer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FooterComponent extends DefaultFooterComponent {
  readonly networks = this.socialNetworks;
  readonly availablePages = this.pages;
  /**
   * Arrow functions keep `this` when a test passes them straight to `map` or `forEach`. They take
   * one parameter, so the index that those methods add is ignored.
   */
  address = (link: FooterLink) => this.interpolateLocale(link);
  /**
   * The default type comes before the spread, so a test names only the fields it is about and
   * could still replace the type.
   */
  page = (element: Partial<FooterElement>) =>
    this.getInternalLinkUri({ type: 'internal-link', ...element });
  isEnabled = (element: Partial<FooterElement>) =>
    this.isElementEnabled({ type: 'text', ...element });
  run = (callback: string) => this.executeCallbackMethod({ callback });
  /**
   * Returns the visibility of the first group in columns 0 and 1 after the change, so that one
   * call also shows whether the other column was affected.
   */
  toggle = (column: number, group: number) => {
    this.toggleGroupVisibility(column, group);
    return [this.isGroupVisible(0, 0), this.isGroupVisible(1, 0)];
  };
}

describe('DefaultFooterComponent', () => {
  const openModal = vi.fn();
  let session: ReturnType<typeof startSession>;
  let footer: FooterComponent;

  const speak = (code: string) =>
    session.store.dispatch(SetLangSuccess({ code, name: code, culture: code }));

  beforeEach(() => {
    // Must come before `createComponent`, as the test module cannot be configured once it is in
    // use.
    TestBed.configureTestingModule({
      providers: [{ provide: TemplateService, useValue: { openModal } }],
    });
    session = startSession([]);
    footer = TestBed.createComponent(FooterComponent).componentInstance;
  });

  it('completes external links with the language', () => {
    const help: FooterLink = {
      name: 'help',
      type: 'href',
      href: 'https://insurer.example/{{locale}}/help/',
      localizedUri: { nl: 'hulp' },
    };
    // French has no entry in `localizedUri`, so only the placeholder is filled in; Dutch also gets
    // its own ending.
    expect(footer.address(help)).toBe('https://insurer.example/fr/help/');
    speak('nl');
    expect(footer.address(help)).toBe('https://insurer.example/nl/help/hulp');
    // A link of type "route" has no external address and gives an empty string.
    expect(footer.address({ name: 'faq', type: 'route', route: 'faq' })).toBe('');
  });

  it('maps page names to paths', () => {
    expect(footer.page({ pageChoice: 'legal-mentions' })).toBe('/legal');
    // An explicit `pageUri` takes precedence over the page name.
    expect(footer.page({ pageChoice: 'legal-mentions', pageUri: '/our-story' })).toBe('/our-story');
    // Plain objects inherit a property called "constructor", so a simple lookup by name would find
    // a function instead of nothing.
    expect(footer.page({ pageChoice: 'constructor' })).toBeUndefined();
    // The charter has no address in French here; after the change to Dutch, its file name contains
    // the language.
    expect(footer.page({ pageChoice: 'quvo-trust-charter' })).toBeUndefined();
    speak('nl');
    expect(footer.page({ pageChoice: 'quvo-trust-charter' })).toMatch(
      /^http:\/\/assets\.test\/medias\/documents\/charte_nl\.pdf\?\d+$/,
    );
  });

  it('shows elements by sign-in state', () => {
    const forMembers = { isEnabledWhenLoggedIn: true };
    const forVisitors = { isEnabledWhenLoggedOut: true };
    // A flag that is left out counts as off, so each element shows in one of the two states.
    expect([forMembers, forVisitors].map(footer.isEnabled)).toEqual([false, true]);
    // Signing in goes through the store, and the same footer instance must then give the opposite
    // answers.
    session.store.dispatch(
      OtpRedirectSuccess({ jwt: 'token', user: { id: 1 }, state: null, data: {} }),
    );
    expect([forMembers, forVisitors].map(footer.isEnabled)).toEqual([true, false]);
  });

  it('runs only known actions', () => {
    // Takes the actions heard so far out of the list, so that the expectations below see only
    // those caused by the callbacks.
    session.heard();
    // An inherited property name, a piece of code and an empty text: none may open a modal or
    // dispatch an action.
    ['constructor', 'store.dispatch()', ''].forEach(footer.run);
    expect([openModal.mock.calls, session.heard()]).toEqual([[], []]);
    footer.run('onOpenModalCookies');
    expect(openModal).toHaveBeenCalledWith('cookieConfigModal');
    footer.run('openSurveyModal');
    expect(session.heard()).toEqual(['[Survey] Get Current']);
  });

  it('toggles groups independently', () => {
    // Groups start hidden. The third call hides the first group again, while the one in the other
    // column stays visible.
    expect(footer.toggle(0, 0)).toEqual([true, false]);
    expect(footer.toggle(1, 0)).toEqual([true, true]);
    expect(footer.toggle(0, 0)).toEqual([false, true]);
  });

  it('lists complete social networks, and works without the list of pages', () => {
    // One network has an empty link and one is null, so only the complete one is expected, with
    // its key as `name`.
    const social = {
      flickr: { icon: 'f', link: '' },
      photos: { icon: 'p', link: 'https://photos.example' },
      none: null,
    };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        webSettings: { ...PROGRAM_DEFINITION_MOCK.webSettings, social },
      },
    });
    // Created again, because the footer from `beforeEach` was built before these settings were in
    // place.
    footer = TestBed.createComponent(FooterComponent).componentInstance;
    expect(footer.networks()).toEqual([
      { name: 'photos', icon: 'p', link: 'https://photos.example' },
    ]);
    expect(footer.availablePages()).toEqual({ 11: false });
  });
});
