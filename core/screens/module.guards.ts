import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { modulesPass, ModulesService, type ModulesMode } from '../programme/modules.service';
import type { ProgramDefinition } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { TemplateService } from './template.service';

type Modules = ProgramDefinition['modules'];

/** A guard that depends only on the programme's modules. `OpenPagesService` calls `allows` too. */
interface ModuleGuard extends CanActivateFn {
  allows: (modules: Modules) => boolean;
}

export const isModuleGuard = (guard: unknown): guard is ModuleGuard =>
  typeof guard === 'function' && 'allows' in guard;

/** A refused navigation stays on the current page, or goes home if there is none. */
const moduleGuard = (allows: (modules: Modules) => boolean): ModuleGuard => {
  const guard: CanActivateFn = () => {
    const router = inject(Router);
    const shownPage = inject(TemplateService).currentTemplateKey$;
    return inject(SettingsService)
      .getSettingOnce()
      .pipe(
        map(({ definition }) => {
          // The page of a sign-in link is empty: it does not count as one.
          const hasPage = router.lastSuccessfulNavigation() && shownPage.value !== 'loading';
          return allows(definition.modules) || (hasPage ? false : router.createUrlTree(['/']));
        }),
      );
  };
  return Object.assign(guard, { allows });
};

const modulesEnabled = (codes: string[], mode: ModulesMode = 'and') =>
  moduleGuard((modules) => modulesPass(modules, codes, mode, 'enabled'));

/** Whether the programme offers one of these ways to sign in or register. */
const loginOffers = (...ways: string[]) =>
  moduleGuard((modules) => {
    const login = modules?.['login_type'];
    return !!login?.is_enabled && ways.some((way) => login.value?.[way]);
  });

export const CatalogModuleEnabledGuard = modulesEnabled(['catalog']);
export const MakeAWishModuleEnabledGuard = modulesEnabled(['make_a_wish']);
export const PersonalInformationModuleEnabledGuard = modulesEnabled(['personal_information']);
export const PointRewardModuleEnabledGuard = modulesEnabled(['point_reward']);
export const PreferencesModuleEnabledGuard = modulesEnabled(['account_preferences']);
export const SearchEngineModuleEnabledGuard = modulesEnabled(['search_engine']);
export const ShopQuvoModuleEnabledGuard = modulesEnabled(['shop_quvo']);
export const ShopVensaModuleEnabledGuard = modulesEnabled(['shop_vensa']);
export const ShopsModulesEnabledGuard = modulesEnabled(['shop_quvo', 'shop_vensa'], 'or');
export const StoreLocatorModuleEnabledGuard = modulesEnabled(['store_locator']);
export const TotalSavingsModuleEnabledGuard = modulesEnabled(['total_savings']);

export const CardActivationModuleEnabledGuard = loginOffers(
  'card_activation',
  'card_autolog',
  'card_sso',
);
export const OpenCardActivationModuleEnabledGuard = loginOffers(
  'card_activation',
  'open',
  'card_autolog',
  'card_sso',
);
export const OpenModuleEnabledGuard = loginOffers('open');
export const SsoModuleEnabledGuard = loginOffers('login_sso');

/** Redirects to the maintenance page while the programme is closed. */
export const MaintenancePageDisabledGuard: CanActivateFn = () => {
  const router = inject(Router);
  return inject(ModulesService)
    .checkModulesEnabled(['maintenance_page'])
    .pipe(map((closed) => !closed || router.createUrlTree(['/fr/maintenance'])));
};
