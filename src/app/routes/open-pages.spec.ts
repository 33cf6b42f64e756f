/*
 * Checks which addresses OpenPagesService reports as open for a given language and set of modules.
 * The real route tree is provided to the router, so a changed guard in the routes can change a
 * result here. Each case publishes a programme first and asks about the address afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { ProgramDefinition } from '@core/programme/program-definition.model';
import { SettingsService } from '@core/programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '@core/samples/program.samples';
import { OpenPagesService } from '@core/screens/links/open-pages.service';
import { routes } from './routes';

/**
 * Replaces the sample's modules as a whole, so a case has just the modules it names.
 */
const publish = (locale: string, modules: ProgramDefinition['modules']) =>
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    locale,
    definition: { ...PROGRAM_DEFINITION_MOCK, modules },
  });

const on = (value: Record<string, unknown> | null = null) => ({ is_enabled: true, value });

describe('OpenPagesService', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideRouter(routes)] }));

  // The address outranks the locale: /account/favorite-list is open in French, yet with /nl in
  // front it is closed under the same French setting. An address without a route counts as open.
  it.each<[address: string, language: string, modules: ProgramDefinition['modules'], boolean]>([
    ['/quvo-shop', 'fr', {}, false],
    ['/quvo-shop/family/wine/12?page=2', 'fr', {}, false],
    ['/quvo-shop/family/wine/12?page=2', 'fr', { shop_quvo: on() }, true],
    ['/cart/list', 'fr', { shop_vensa: on() }, true],
    ['/quvo-cart/detail', 'fr', { shop_vensa: on() }, false],
    // Without a shop, the French orders and the whole Dutch account are closed.
    ['/account/orders', 'fr', {}, false],
    ['/account/favorite-list', 'fr', {}, true],
    ['/account/favorite-list', 'nl', {}, false],
    ['/nl/account/favorite-list', 'fr', {}, false],
    ['/register/information', 'fr', { login_type: on({ open: true }) }, false],
    ['/register/information', 'fr', { login_type: on({ card_sso: true }) }, true],
    ['/store-locator/list/storeLocator', 'fr', undefined, false],
    ['/partner-detail/store-locator', 'fr', {}, true],
    ['/', 'fr', {}, true],
    ['/no/such/page', 'fr', {}, true],
  ])('%s (%s) with %j: %s', (address, language, modules, isOpen) => {
    publish(language, modules);
    expect(TestBed.inject(OpenPagesService).isOpen(address)).toBe(isOpen);
  });

  it('treats every page as open until the programme is known', () => {
    const pages = TestBed.inject(OpenPagesService);
    expect(pages.isOpen('/quvo-shop')).toBe(true);
    // The same instance has to change its answer, so a result from before the settings arrived
    // must not be kept.
    publish('fr', {});
    expect(pages.isOpen('/quvo-shop')).toBe(false);
  });
});
