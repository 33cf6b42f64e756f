import { modulesPass } from '../programme/modules.service';
import type { ProgramDefinition } from '../programme/program-definition.model';

type Modules = ProgramDefinition['modules'];

export interface AccountPage {
  path: string;
  text: string;
  /** By this number, a page tells the bar of account pages which entry is its own. */
  step?: number;
}

const on =
  (...codes: string[]) =>
  (modules: Modules) =>
    modulesPass(modules, codes, 'and', 'enabled');

/** The member's own pages in the order of the menus, each with what the programme must offer for it. */
const PAGES: readonly (AccountPage & { isOffered: (modules: Modules) => boolean })[] = [
  {
    path: '/account/attestation',
    text: 'ZELBO.account.attestation',
    step: 4,
    isOffered: on('offer_attestation_my_account'),
  },
  {
    path: '/account/personal-information',
    text: 'ZELBO.account.personal-information',
    step: 0,
    isOffered: (modules) =>
      on('login_type', 'personal_information')(modules) &&
      !!modules?.['login_type'].value?.['card_activation'],
  },
  {
    path: '/account/optin-list',
    text: 'ZELBO.account.newsletters',
    step: 2,
    isOffered: on('preferences'),
  },
  {
    path: '/account/orders',
    text: 'ZELBO.account.orders',
    step: 6,
    isOffered: (modules) => modulesPass(modules, ['shop_quvo', 'shop_vensa'], 'or', 'enabled'),
  },
  { path: '/account/savings', text: 'ZELBO.account.savings', isOffered: on('total_savings') },
  {
    path: '/account/favorite-list',
    text: 'ZELBO.account.favorites',
    step: 3,
    isOffered: () => true,
  },
  {
    path: '/account/wish-list',
    text: 'ZELBO.account.recommendations',
    step: 1,
    isOffered: on('make_a_wish'),
  },
];

/** The account home keeps to an order of its own, and always has the attestation. */
const HOME_ORDER = [
  ...['personal-information', 'wish-list', 'optin-list', 'favorite-list'],
  ...['attestation', 'orders', 'savings'],
].map((name) => `/account/${name}`);

export function accountPages(modules: Modules): readonly AccountPage[] {
  return PAGES.filter(({ isOffered }) => isOffered(modules));
}

export function accountHomePages(modules: Modules): readonly AccountPage[] {
  return PAGES.filter(
    ({ path, isOffered }) => path === '/account/attestation' || isOffered(modules),
  ).sort((a, b) => HOME_ORDER.indexOf(a.path) - HOME_ORDER.indexOf(b.path));
}
