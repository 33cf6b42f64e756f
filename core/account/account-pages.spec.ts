/*
 * Checks which account pages a programme offers, and in which order, for the menu and for the
 * home. Both lists come from the same table, but the home sorts by tile number.
 */
import { accountHomePages, accountPages } from './account-pages';

/** "login_type.card_activation" enables a module with this flag in its value. */
const modules = (...names: string[]) =>
  Object.fromEntries(
    names.map((name) => {
      // Without a dot, key is undefined and the module gets a null value.
      const [code, key] = name.split('.');
      return [code, { is_enabled: true, value: key ? { [key]: true } : null }];
    }),
  );

/**
 * One of the two shops is enough for the orders page, so these modules offer all seven pages.
 */
const everything = modules(
  ...['login_type.card_activation', 'personal_information', 'make_a_wish', 'preferences'],
  ...['offer_attestation_my_account', 'shop_vensa', 'total_savings'],
);

const names = (pages: readonly { path: string }[]) =>
  pages.map(({ path }) => path.replace('/account/', ''));

// Personal data need the card_activation flag besides both modules.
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
])('the account menu follows the enabled modules (%#)', (programme, pages) =>
  expect(names(accountPages(programme))).toEqual(pages),
);

// Without modules, tile 4 (favourites) precedes tile 5 (attestation).
it.each([
  [undefined, ['favorite-list', 'attestation']],
  [modules('login_type.card_sso', 'personal_information'), ['favorite-list', 'attestation']],
  [
    everything,
    [
      ...['personal-information', 'wish-list', 'optin-list', 'favorite-list'],
      ...['attestation', 'orders', 'savings'],
    ],
  ],
])('the account home has its own order and always shows the attestation (%#)', (programme, pages) =>
  expect(names(accountHomePages(programme))).toEqual(pages),
);
