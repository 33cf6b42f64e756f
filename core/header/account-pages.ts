/*
 * Decides which account pages a programme offers. Each entry of a fixed list carries its own test
 * on the modules, and `accountPages` keeps the entries that pass, in list order. The favourites
 * need no module, so the result is never empty.
 */
import { modulesPass } from '../programme/modules.service';
import type { ProgramDefinition } from '../programme/program-definition.model';

type Modules = ProgramDefinition['modules'];

export interface AccountPage {
  path: string;
  text: string;
}

/**
 * Takes the codes first and the modules later, so that an entry can name its modules before any
 * programme is known.
 */
const on =
  (...codes: string[]) =>
  (modules: Modules) =>
    modulesPass(modules, codes, 'and', 'enabled');

/** The member's own pages in the order of the menus, each with what the programme must offer for it. */
const PAGES: readonly (AccountPage & { isOffered: (modules: Modules) => boolean })[] = [
  {
    path: '/account/attestation',
    text: 'ZELBO.account.attestation',
    isOffered: on('offer_attestation_my_account'),
  },
  {
    path: '/account/personal-information',
    text: 'ZELBO.account.personal-information',
    // The module check must come first: without `login_type` among the modules, reading its
    // `value` would throw.
    isOffered: (modules) =>
      on('login_type', 'personal_information')(modules) &&
      modules?.['login_type'].value?.['card_activation'] === true,
  },
  {
    path: '/account/optin-list',
    text: 'ZELBO.account.newsletters',
    isOffered: on('preferences'),
  },
  {
    path: '/account/orders',
    text: 'ZELBO.account.orders',
    // One of the two shops is enough.
    isOffered: (modules) => modulesPass(modules, ['shop_quvo', 'shop_vensa'], 'or', 'enabled'),
  },
  { path: '/account/savings', text: 'ZELBO.account.savings', isOffered: on('total_savings') },
  { path: '/account/favorite-list', text: 'ZELBO.account.favorites', isOffered: () => true },
  {
    path: '/account/wish-list',
    text: 'ZELBO.account.recommendations',
    isOffered: on('make_a_wish'),
  },
];

export function accountPages(modules: Modules): readonly AccountPage[] {
  return PAGES.filter(({ isOffered }) => isOffered(modules));
}
