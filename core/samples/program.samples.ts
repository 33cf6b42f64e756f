/*
 * Supplies the programme's settings and environment for tests, built up in layers. The modules go
 * into the definition, the definition into a setting, the setting into one copy per locale, and
 * those copies into the complete environment. A change to an inner sample therefore shows in all
 * the outer ones. In the complete environment, the first hyphen of each language's culture is
 * replaced by an underscore, so that a value like "fr-BE" would read "fr_BE".
 */
import { LANG_LIST } from '../programme/language.model';
import type { Environment, PublishedSetting } from '../programme/environment';
import type { ProgramDefinition, ProgramModule } from '../programme/program-definition.model';

/** All modules are off. */
export const PROGRAM_MODULES_MOCK: Record<string, ProgramModule> = Object.fromEntries(
  [
    'personal_information',
    'make_a_wish',
    'become_partner',
    'shop_quvo',
    'shop_vensa',
    'opt_in_banner_and_modal',
    'activation_confirmation',
    'card_activation',
    'store_locator',
    'partners_new_and_flash',
    'search_engine',
  ].map((code) => [code, { is_enabled: false, value: null }]),
);

/**
 * The modules have no login_type entry, so RegisterGuard finds registration closed with this
 * definition. A test that needs it open has to replace modules, as the guard's own test does.
 */
export const PROGRAM_DEFINITION_MOCK: ProgramDefinition = {
  id: 1,
  title: 'Sample programme',
  client: { id: 1, code: 'sample', name: 'Sample client' },
  contact: 'Sample contact',
  email: 'contact@sample.test',
  lang: 'fr',
  logoutPage: '',
  mention: '',
  officialName: 'Sample programme',
  partnerSource: 'sample',
  isCardless: false,
  brothers: [],
  modules: PROGRAM_MODULES_MOCK,
  webSettings: { module: { becomePartner: false, makeAWish: true, optIn: true } },
};

/**
 * Locale and key match the "/fr/sample-key/" in the addresses that the RegisterService test
 * expects.
 */
export const PROGRAM_SETTING_MOCK: PublishedSetting = {
  hostname: 'localhost',
  locale: 'fr',
  apiKey: 'sample-key',
  postPaymentUrls: {
    success: 'http://localhost/fr/cart/status/success',
    error: 'http://localhost/fr/cart/status/error',
  },
  definition: PROGRAM_DEFINITION_MOCK,
};

/**
 * The spread is shallow: the three settings differ in locale alone and share one definition
 * object.
 */
export const PROGRAM_SETTINGS_MOCK = ['fr', 'en', 'nl'].map((locale): PublishedSetting => ({
  ...PROGRAM_SETTING_MOCK,
  locale,
}));

/**
 * Written with satisfies rather than a Partial annotation, so that the fields given here keep
 * their definite types. Otherwise appName could be undefined for the code that reads it, and the
 * spread below would not provide the required fields of Environment.
 */
export const ENVIRONMENT_MOCK = {
  production: false,
  appName: 'MOCK',
  jwtKey: 'access_token',
  apiUrl: 'http://api.test',
  trackerUrl: 'http://tracker.test',
  assetsPublicUrl: 'http://assets.test',
  misc: {},
} satisfies Partial<Environment>;

/** A deployment without external services. */
export const PROGRAM_ENVIRONMENT_MOCK: Environment = {
  ...ENVIRONMENT_MOCK,
  host: 'localhost',
  env: 'testing',
  partnerAreaUrl: 'http://partners.test/register',
  clientSites: {
    corporate: 'http://client.test/{{locale}}/',
    bank: 'http://bank.test/{{locale}}/',
    group: 'http://group.test',
    healthCare: 'http://health-care.test',
    facebook: 'http://facebook.test/client',
    twitter: 'http://twitter.test/client',
    youtube: 'http://youtube.test/client',
    instagram: 'http://instagram.test/client',
    playStore: 'http://play-store.test/client?hl={{locale}}',
    appStore: 'http://app-store.test/client?l={{locale}}',
  },
  charitySites: {},
  publicSiteUrl: 'http://club.test',
  documentsUrl: 'http://documents.test',
  payee: {
    iban: 'BE00 0000 0000 0000',
    bic: 'SAMPBEBB',
    bank: 'Sample bank',
    name: 'Sample client',
    addressLine1: '1 Sample Street',
    addressLine2: '1000 Brussels',
  },
  settings: PROGRAM_SETTINGS_MOCK,
  langs: LANG_LIST.map((lang) => ({ ...lang, culture: lang.culture.replace('-', '_') })),
  defaultLangCode: 'fr',
  bugherdUrl: '',
  reCaptchaSiteKey: '',
  reCaptchaUrl: '',
  tagManagerContainerId: '',
  tagManagerUrl: '',
  hotjarId: '',
  hotjarUrl: '',
  facebookPixelId: '',
  facebookPixelUrl: '',
  mopinionApiKey: '',
  mopinionUrl: '',
  matomoUrl: '',
  googlePlaceApiKey: '',
  googlePlaceUrl: '',
  mapProviderToken: '',
  mapProviderUrl: '',
};
