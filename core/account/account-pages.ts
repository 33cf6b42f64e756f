import { modulesPass } from '../programme/modules.service';
import type { ProgramDefinition } from '../programme/program-definition.model';

type Modules = ProgramDefinition['modules'];

export interface AccountPage {
  path: AccountPath;
  /** Text key of the page's name */
  text: string;
  /** False for a page that the bar of account pages leaves out */
  isInBar?: boolean;
  /** Further pages that the bar marks as this one */
  contains?: readonly string[];
}

interface PageEntry extends Omit<AccountPage, 'path'> {
  path: string;
  /** Place of its tile on the account home */
  tile: number;
  isOffered: (modules: Modules) => boolean;
}

const on =
  (...codes: string[]) =>
  (modules: Modules) =>
    modulesPass(modules, codes, 'and', 'enabled');

/** The account pages, in the order of the menus. */
const PAGES = [
  {
    path: '/account/attestation',
    text: 'ZELBO.account.attestation',
    tile: 5,
    isOffered: on('offer_attestation_my_account'),
  },
  {
    path: '/account/personal-information',
    text: 'ZELBO.account.personal-information',
    contains: ['/account/password-unlock'],
    tile: 1,
    isOffered: (modules) =>
      on('login_type', 'personal_information')(modules) &&
      !!modules?.['login_type'].value?.['card_activation'],
  },
  {
    path: '/account/optin-list',
    text: 'ZELBO.account.newsletters',
    contains: ['/account/preferences'],
    tile: 3,
    isOffered: on('preferences'),
  },
  {
    path: '/account/orders',
    text: 'ZELBO.account.orders',
    tile: 6,
    isOffered: (modules) => modulesPass(modules, ['shop_quvo', 'shop_vensa'], 'or', 'enabled'),
  },
  {
    path: '/account/savings',
    text: 'ZELBO.account.savings',
    isInBar: false,
    tile: 7,
    isOffered: on('total_savings'),
  },
  {
    path: '/account/favorite-list',
    text: 'ZELBO.account.favorites',
    tile: 4,
    isOffered: () => true,
  },
  {
    path: '/account/wish-list',
    text: 'ZELBO.account.recommendations',
    tile: 2,
    isOffered: on('make_a_wish'),
  },
] as const satisfies readonly PageEntry[];

export type AccountPath = (typeof PAGES)[number]['path'];

export function accountPages(modules: Modules): readonly AccountPage[] {
  return PAGES.filter(({ isOffered }) => isOffered(modules));
}

/** The tiles of the account home, which always has the attestation. */
export function accountHomePages(modules: Modules): readonly AccountPage[] {
  return PAGES.filter(
    ({ path, isOffered }) => path === '/account/attestation' || isOffered(modules),
  ).sort((a, b) => a.tile - b.tile);
}
