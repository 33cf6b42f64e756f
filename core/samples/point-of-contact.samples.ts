/*
 * Builds two points of contact and three site settings for tests. A factory fills in the many
 * required fields, and the later samples reuse its results, so the same objects appear in the
 * responses and in the full setting.
 */
import {
  AccessLevel,
  type PointOfContact,
  type PointOfContactSetting,
} from '../programme/point-of-contact.model';
import { PROGRAM_MODULES_MOCK } from './program.samples';

/**
 * The id is reused for the profile and the contribution, whose point_of_contact must refer back to
 * it. With 1 and 'First', internal_id is "sample-1" and the profile is "First profile".
 */
const pointOfContact = (id: number, name: string): PointOfContact => ({
  id,
  profil: { id, name: `${name} profile` },
  logo: 'logo.svg',
  teasing_text: 'Sample teaser',
  client: 1,
  address1: '1 Sample Street',
  address2: '',
  address3: '',
  zipcode: '1000',
  city: 'Brussels',
  country: 'BE',
  longitude: 4.35,
  latitude: 50.85,
  email: 'contact@sample.test',
  info_editor_email: 'editor@sample.test',
  internal_id: `sample-${id}`,
  official_name: name,
  phone: '+3220000000',
  siret: '',
  trader: null,
  user: null,
  website: 'http://sample.test',
  social_networks: [],
  picture: null,
  iban: '',
  bic: '',
  rum: '',
  currency: 'EUR',
  vat: '',
  company_name: name,
  state: 1,
  contribution: {
    id,
    grant_rule: 'none',
    grant_policy: 'none',
    global_budget_amount: 0,
    point_of_contact: id,
    delivery_fees_reduction_rate: 0,
    amount_per_user: 0,
    products: [],
  },
});

export const POINTS_OF_CONTACT_MOCK = [pointOfContact(1, 'First'), pointOfContact(2, 'Second')];

export const POINT_OF_CONTACT_RESPONSES_MOCK = [
  { point_of_contact: POINTS_OF_CONTACT_MOCK[0], access_level: AccessLevel.BASIC },
  { point_of_contact: POINTS_OF_CONTACT_MOCK[1], access_level: AccessLevel.PREMIUM },
];

/**
 * Production and testing hosts are unique, such as second.test and testing.second.test. The dev
 * host is localhost for all three, so a search by that host can only be settled by order: the
 * first one wins.
 */
export const POINT_OF_CONTACT_SETTINGS_MOCK = ['first', 'second', 'third'].map(
  (name): PointOfContactSetting => ({
    hostname: { production: `${name}.test`, testing: `testing.${name}.test`, dev: 'localhost' },
    site: `http://${name}.test`,
    name,
    profile_name: `${name} profile`,
    main_title: { prefix: 'Welcome to', subject: name, complement: 'and its members' },
    teasing: 'Sample teaser',
    use_logo: true,
    logo: 'logo.svg',
    misc: {},
  }),
);

/**
 * Adds the definition that the settings in the list lack. Point of contact and access level are
 * those of the first response.
 */
export const POINT_OF_CONTACT_SETTING_MOCK: PointOfContactSetting = {
  ...POINT_OF_CONTACT_SETTINGS_MOCK[0],
  definition: {
    webSettings: { images: { 'pg-ou-trouver-num-carte': [{ path: 'card.svg' }] } },
    point_of_contact: POINTS_OF_CONTACT_MOCK[0],
    access_level: AccessLevel.BASIC,
    modules: PROGRAM_MODULES_MOCK,
  },
};
