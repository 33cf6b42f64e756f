/*
 * Checks the directives that show parts of a template by language, session, modules and address.
 * Each suite declares a host whose b elements are named after the case that lets them through. The
 * helper show creates the host and returns a function that waits for it to settle and lists the
 * visible texts, so a test can change the store, a service or the route and look again. The app's
 * own reducers compute the state, so the session cases also cover how actions change it.
 */
import { Component, signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { SetLangSuccess } from '../../languages/lang.actions';
import { ModulesService } from '../../programme/modules.service';
import type { UrlRule } from '../../addresses/url-rule';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import {
  Login,
  LoginCheckFailure,
  LoginCheckSuccess,
  TeaserLoginSuccess,
} from '../../session/login.actions';
import { appReducers } from '../../startup/app-reducers';
import { SettingsService } from '../../programme/settings.service';
import {
  IfLangIsDirective,
  IfLangIsNotDirective,
  IfLangNotSetDirective,
  IfLangSetDirective,
} from '../../screens/view-rules/language-rules';
import {
  IfModuleHasValueDirective,
  IfModulesDisabledDirective,
  IfModulesEnabledDirective,
} from '../../screens/view-rules/module-rules';
import {
  IfLoggedInDirective,
  IfLoggedOutDirective,
  IfLoginCheckedDirective,
  IfNotTeaserDirective,
  IfTeaserDirective,
} from '../../session/sign-in-rules';
import { IfNotUrlDirective, IfUrlDirective } from '../../screens/view-rules/url-rules';

/**
 * Target of the catch-all route, so that the address tests can navigate anywhere.
 */
@Component({ template: '' })
class EmptyPage {}

function show(host: Type<unknown>) {
  const fixture = TestBed.createComponent(host);
  const page = fixture.nativeElement as HTMLElement;
  return async () => {
    // The rules take effect during rendering, so the page has to settle before it is read.
    await fixture.whenStable();
    return [...page.querySelectorAll('b')].map((piece) => piece.textContent);
  };
}

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideStore(appReducers), provideRouter([{ path: '**', component: EmptyPage }])],
  });
});

describe('language rules', () => {
  @Component({
    imports: [IfLangIsDirective, IfLangIsNotDirective, IfLangSetDirective, IfLangNotSetDirective],
    template: `
      <b *coreIfLangIs="'fr'">french</b>
      <b *coreIfLangIsNot="'fr'">other</b>
      <b *coreIfLangSet>set</b>
      <b *coreIfLangNotSet>unset</b>
    `,
  })
  class Host {}

  it('follow the selected language', async () => {
    const shown = show(Host);
    // With no language chosen, the rule for "not French" holds as well.
    expect(await shown()).toEqual(['other', 'unset']);
    TestBed.inject(Store).dispatch(SetLangSuccess({ code: 'fr', name: '', culture: '' }));
    expect(await shown()).toEqual(['french', 'set']);
  });
});

describe('sign-in rules', () => {
  @Component({
    imports: [
      IfLoggedInDirective,
      IfLoggedOutDirective,
      IfLoginCheckedDirective,
      IfTeaserDirective,
      IfNotTeaserDirective,
    ],
    template: `
      <b *coreIfLoggedIn>member</b>
      <b *coreIfLoggedOut>visitor</b>
      <b *coreIfLoginChecked>checked</b>
      <b *coreIfTeaser>teaser</b>
      <b *coreIfNotTeaser>no-teaser</b>
    `,
  })
  class Host {}

  const user = { id: 1 };

  // The columns are the case, the actions in order and the pieces expected, in template order. A
  // preview counts as a member although its check failed. In the last row the sign-in under way
  // takes "checked" away, while "visitor" stays, because that rule keeps its side after the first
  // finished check.
  it.each([
    ['nothing is known yet', [], ['no-teaser']],
    ['a visitor', [LoginCheckFailure()], ['visitor', 'checked', 'no-teaser']],
    ['a partner preview', [LoginCheckFailure(true)], ['member', 'checked', 'no-teaser']],
    ['a member', [LoginCheckSuccess({ user, token: 't' })], ['member', 'checked', 'no-teaser']],
    [
      'a teaser visitor',
      [TeaserLoginSuccess({ user: { id: 1, roles: ['ROLE_TEASER'] }, jwt: 't' })],
      ['member', 'checked', 'teaser'],
    ],
    [
      'a later sign-in under way',
      [LoginCheckFailure(), Login({ _username: '', _password: '', recaptcha: '' })],
      ['visitor', 'no-teaser'],
    ],
  ])('%s', async (_, actions, expected) => {
    const shown = show(Host);
    for (const action of actions) {
      TestBed.inject(Store).dispatch(action);
      // Renders the state after each action, so the result also covers the step from one state to
      // the next.
      await shown();
    }
    expect(await shown()).toEqual(expected);
  });
});

describe('module rules', () => {
  @Component({
    imports: [IfModulesEnabledDirective, IfModulesDisabledDirective, IfModuleHasValueDirective],
    template: `
      <b *coreIfModulesEnabled="['on', 'off']">all</b>
      <b *coreIfModulesEnabled="['on', 'off']; usingMode: 'or'">any</b>
      <b *coreIfModulesDisabled="['missing', 'off']">none</b>
      <b *coreIfModulesEnabled="[]">empty</b>
      <b *coreIfModuleHasValue="'banner'; forModule: 'on'; forKey: 'style'">banner</b>
      <b *coreIfModuleHasValue="'banner'; forModule: 'off'; forKey: 'style'">off-banner</b>
    `,
  })
  class Host {}

  // The setting goes in first, as initModules is not given the modules itself.
  const publish = (modules: typeof PROGRAM_DEFINITION_MOCK.modules) => {
    const definition = { ...PROGRAM_DEFINITION_MOCK, modules };
    TestBed.inject(SettingsService).setSetting({ ...PROGRAM_SETTING_MOCK, definition });
    TestBed.inject(ModulesService).initModules();
  };

  it('wait for the programme, then follow its modules', async () => {
    const shown = show(Host);
    // Until the modules are known nothing shows, not even the rule for disabled modules or the one
    // with an empty list.
    expect(await shown()).toEqual([]);
    publish({
      on: { is_enabled: true, value: { style: 'banner' } },
      off: { is_enabled: false, value: { style: 'banner' } },
    });
    // "all" is absent because one of its two modules is off, while mode "or" is content with the
    // other. A missing module counts as disabled, and an empty list holds. "off-banner" stays
    // hidden although its value matches, since its module is disabled.
    expect(await shown()).toEqual(['any', 'none', 'empty', 'banner']);
  });

  it('show nothing if the programme has no modules', async () => {
    const shown = show(Host);
    publish(undefined);
    // "none" and "empty" would show for a programme whose modules are merely switched off;
    // undefined modules keep them hidden too.
    expect(await shown()).toEqual([]);
  });
});

describe('address rules', () => {
  // Shared with the host so that a row can set its rule before the host is created.
  const urls = signal<UrlRule[]>([]);

  @Component({
    imports: [IfUrlDirective, IfNotUrlDirective],
    template: `<b *coreIfUrl="urls()">here</b> <b *coreIfNotUrl="urls()">elsewhere</b>`,
  })
  class Host {
    protected readonly urls = urls;
  }

  // The columns are the rule, the address and whether they match. A two-letter language prefix and
  // the query are ignored, but the rest must match in full: /fr/store-locator fits /store-locator,
  // /fr/store-locator/list/x does not, and neither does the prefix in /abc/cookies. A plain string
  // is literal, so the dot in /a.b does not stand for the x in /axb. The url of an object is a
  // pattern, unless escape makes it literal as well.
  it.each<[UrlRule, string, boolean]>([
    ['/store-locator', '/fr/store-locator', true],
    ['/store-locator', '/nl/store-locator?from=home', true],
    ['/store-locator', '/fr/store-locator/list/x', false],
    ['/cookies', '/abc/cookies', false],
    ['', '/fr', true],
    ['/a.b', '/axb', false],
    [{ url: '/category/[0-9]+' }, '/nl/category/12?page=2', true],
    [{ url: '/category/[0-9]+' }, '/nl/category/abc', false],
    [{ url: '/a+', escape: true }, '/aa', false],
  ])('%j on %s: %s', async (rule, address, here) => {
    urls.set([rule]);
    const shown = show(Host);
    // The host already exists, so the rules have to follow the navigation and not just read the
    // address once.
    await TestBed.inject(Router).navigateByUrl(address);
    expect(await shown()).toEqual([here ? 'here' : 'elsewhere']);
  });
});
