/*
 * Runs the guards through the real router and compares the URL on which each navigation ends.
 * `open` stores a programme setting with the modules under test, puts the guard on `/guarded` and
 * navigates there, so a refusal shows as another URL. The table starts from a page already shown,
 * while the last two tests refuse a navigation that has no page to stay on.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, type CanActivateFn } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import type { ProgramDefinition } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import {
  CardActivationModuleEnabledGuard,
  MaintenancePageDisabledGuard,
  OpenCardActivationModuleEnabledGuard,
  OpenModuleEnabledGuard,
  ShopQuvoModuleEnabledGuard,
  ShopsModulesEnabledGuard,
  SsoModuleEnabledGuard,
} from './module.guards';
import { ModulesService } from '../programme/modules.service';
import { TemplateService } from './template.service';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class PageComponent {}

/**
 * `value` holds the module's own settings, which the sign-in guards read by key. Null is a module
 * without settings.
 */
const on = (value: Record<string, unknown> | null = null) => ({ is_enabled: true, value });
const off = (value: Record<string, unknown> | null = null) => ({ is_enabled: false, value });

describe('module guards', () => {
  /** Navigates to a guarded page and returns the resulting URL. */
  async function open(
    guard: CanActivateFn,
    modules: ProgramDefinition['modules'],
    pageBefore?: string,
  ) {
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_DEFINITION_MOCK, modules },
    });
    // `MaintenancePageDisabledGuard` asks `ModulesService` and does not read the setting itself,
    // so that service is initialised too, once the setting is in place.
    TestBed.inject(ModulesService).initModules();
    const router = TestBed.inject(Router);
    // Only `/guarded` has a guard. The wildcard takes the starting page and the redirect targets,
    // so a redirect cannot be refused in turn.
    router.resetConfig([
      { path: 'guarded', canActivate: [guard], component: PageComponent },
      { path: '**', component: PageComponent },
    ]);
    // With `pageBefore`, a first navigation succeeds here, and the guard then finds a page to stay
    // on. Without it, the guarded page is the first navigation.
    const harness = await RouterTestingHarness.create(pageBefore);
    await harness.navigateByUrl('/guarded');
    return router.url;
  }

  // Each row gives the name, the guard, the modules and the URL expected after leaving `/before`.
  // A guard that returns false leaves `/before` in place. With `open: true`, the open registration
  // guard passes while `login_type` is on, but refuses once it is off, because `is_enabled` is
  // tested before the ways to sign in.
  it.each<[string, CanActivateFn, ProgramDefinition['modules'], string]>([
    ['its module on', ShopQuvoModuleEnabledGuard, { shop_quvo: on() }, '/guarded'],
    ['its module off', ShopQuvoModuleEnabledGuard, { shop_quvo: off() }, '/before'],
    ['another module on', ShopQuvoModuleEnabledGuard, { shop_vensa: on() }, '/before'],
    ['one of two shops', ShopsModulesEnabledGuard, { shop_vensa: on() }, '/guarded'],
    ['neither shop', ShopsModulesEnabledGuard, {}, '/before'],
    ['no modules at all', ShopsModulesEnabledGuard, undefined, '/before'],
    [
      'a card kind of sign-in',
      CardActivationModuleEnabledGuard,
      { login_type: on({ card_sso: 1 }) },
      '/guarded',
    ],
    [
      'only open registration',
      CardActivationModuleEnabledGuard,
      { login_type: on({ open: true, card_sso: '' }) },
      '/before',
    ],
    [
      'open registration or a card',
      OpenCardActivationModuleEnabledGuard,
      { login_type: on({ open: true }) },
      '/guarded',
    ],
    [
      'a module that is off, whatever it holds',
      OpenModuleEnabledGuard,
      { login_type: off({ open: true }) },
      '/before',
    ],
    ['a module without settings', SsoModuleEnabledGuard, { login_type: on() }, '/before'],
    ['no modules, asked for a setting', SsoModuleEnabledGuard, undefined, '/before'],
    ['an open programme', MaintenancePageDisabledGuard, {}, '/guarded'],
    [
      'a programme under maintenance',
      MaintenancePageDisabledGuard,
      { maintenance_page: on() },
      '/fr/maintenance',
    ],
  ])('%s', async (_, guard, modules, address) => {
    expect(await open(guard, modules, '/before')).toBe(address);
  });

  it('redirect home if the refused page is the first', async () => {
    expect(await open(ShopQuvoModuleEnabledGuard, {})).toBe('/');
  });

  it('redirect home from the page of a sign-in link', async () => {
    // `PageComponent` sets no template key, so the test sets it by hand. The navigation to the
    // sign-in address did succeed, and only the key `loading` makes the guard redirect instead of
    // staying there.
    TestBed.inject(TemplateService).currentTemplateKey$.next('loading');
    expect(await open(ShopQuvoModuleEnabledGuard, {}, '/fr/autologin/T/U')).toBe('/');
  });
});
