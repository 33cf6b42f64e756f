import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { first, map, type Observable } from 'rxjs';
import { ModulesService, type ModulesMode } from '../programme/modules.service';
import { TemplateService } from './template.service';

/**
 * A guard that asks the programme's feature switches. Whoever is refused stays on the page they are
 * on; who has no page yet gets the home.
 */
const moduleGuard =
  (allows: (modules: ModulesService) => Observable<boolean>): CanActivateFn =>
  () => {
    const router = inject(Router);
    const shownPage = inject(TemplateService).currentTemplateKey$;
    return allows(inject(ModulesService)).pipe(
      first(),
      map((allowed) => {
        // The page of a sign-in link is an empty one, too.
        const hasPage = router.lastSuccessfulNavigation() && shownPage.value !== 'loading';
        return allowed || (hasPage ? false : router.createUrlTree(['/']));
      }),
    );
  };

const modulesEnabled = (codes: string[], mode?: ModulesMode) =>
  moduleGuard((modules) => modules.checkModulesEnabled(codes, mode));

/** Whether the programme offers one of these ways to sign in or register. */
const loginOffers = (...ways: string[]) =>
  moduleGuard((modules) =>
    modules.getModuleValue('login_type').pipe(map((value) => ways.some((way) => value?.[way]))),
  );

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

/** Sends everybody to the maintenance page while the programme is closed. */
export const MaintenancePageDisabledGuard: CanActivateFn = () => {
  const router = inject(Router);
  return inject(ModulesService)
    .checkModulesEnabled(['maintenance_page'])
    .pipe(map((closed) => !closed || router.createUrlTree(['/fr/maintenance'])));
};
