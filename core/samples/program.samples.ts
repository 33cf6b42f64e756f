import { LANG_LIST } from '../navigation/language.model';
import type { Environment, PublishedSetting } from '../startup/environment';
import type { ProgramDefinition } from '../startup/program-definition.model';

/** The programme's feature switches, all off. */
export const PROGRAM_MODULES_MOCK: ProgramDefinition['modules'] = Object.fromEntries(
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

export const PROGRAM_DEFINITION_MOCK: ProgramDefinition = {
  id: 1,
  title: 'Sample programme',
  client: { id: 1, code: 'sample', name: 'Sample client' },
  brothers: [],
  modules: PROGRAM_MODULES_MOCK,
  webSettings: { module: { becomePartner: false, makeAWish: true, optIn: true } },
};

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

/** A deployment that names no outside service. */
export const PROGRAM_ENVIRONMENT_MOCK: Environment = {
  production: false,
  host: 'localhost',
  env: 'testing',
  appName: 'MOCK',
  jwtKey: 'access_token',
  apiUrl: 'http://api.test',
  trackerUrl: 'http://tracker.test',
  assetsPublicUrl: 'http://assets.test',
  partnerAreaUrl: 'http://partners.test/register',
  settings: [PROGRAM_SETTING_MOCK, { ...PROGRAM_SETTING_MOCK, locale: 'nl' }],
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
  googlePlaceApiKey: '',
  mapProviderToken: '',
};
