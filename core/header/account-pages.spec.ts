/*
 * Checks which account pages result from different sets of modules, and their order. Each row
 * pairs the modules with the last parts of the expected paths; undefined stands for a programme
 * without modules.
 */
import { accountPages } from './account-pages';

/** "login_type.card_activation" is a module that is on, with that key of its value set. */
const modules = (...names: string[]) =>
  Object.fromEntries(
    names.map((name) => {
      // Without a dot `key` is undefined and the value null, so plain "login_type" does not bring
      // the personal information page.
      const [code, key] = name.split('.');
      return [code, { is_enabled: true, value: key ? { [key]: true } : null }];
    }),
  );

it.each([
  [undefined, ['favorite-list']],
  [modules('login_type', 'personal_information'), ['favorite-list']],
  [
    modules('login_type.card_activation', 'personal_information'),
    ['personal-information', 'favorite-list'],
  ],
  [modules('shop_vensa', 'make_a_wish'), ['orders', 'favorite-list', 'wish-list']],
  [
    modules('total_savings', 'shop_quvo', 'preferences', 'offer_attestation_my_account'),
    ['attestation', 'optin-list', 'orders', 'savings', 'favorite-list'],
  ],
])('the account menu offers what the programme has (%#)', (programme, pages) =>
  expect(accountPages(programme).map(({ path }) => path)).toEqual(
    pages.map((page) => `/account/${page}`),
  ),
);
