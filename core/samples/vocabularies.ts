/*
 * Fixed lists of codes, numbered states and choices for forms, plus a token for the browser's
 * location. The lists marked `as const` keep their literal values, so that union types can be
 * derived from them. The choices pair a label with the value to store.
 */
import { InjectionToken } from '@angular/core';

// Codes that the programme API uses for partners, the footer and the covering.

export const availableCoveringLinkTypes = ['page-access', 'current-survey'] as const;

export const availableFooterModels = ['inline', 'columns'] as const;
export const availableFooterElements = ['internal-link', 'external-link', 'text', 'modal'] as const;
export const availableFooterInternalLinks = [
  'legal-mentions',
  'general-conditions',
  'sales-conditions',
  'who-is-quvo',
  'cookies',
  'quvo-trust-charter',
  'contact',
  'faq',
] as const;
/**
 * Shares a code with `availableCoveringLinkTypes`, but is a separate list: a change to one does
 * not reach the other.
 */
export const availableFooterModalActions = ['current-survey'] as const;

/** The newsletter's entry in the lists of opt-ins. */
export const DEFAULT_OPTIN = {
  id: -1,
  userWording: 'Je souhaite recevoir des bons plans par e-mail tous les mois',
  accepted: true,
};

/**
 * Has no default factory, so `inject(LOCATION)` throws unless an injector provides a value.
 */
export const LOCATION = new InjectionToken<Location>('LOCATION');

export const TARGET_BTOB = 'btob';
export const TARGET_BTOC = 'btoc';
export const TARGET_BTOBTOC = 'btobtoc';
/**
 * The keys are the names of the constants: `PartnerTarget.TARGET_BTOB` is 'btob'.
 */
export const PartnerTarget = { TARGET_BTOB, TARGET_BTOC, TARGET_BTOBTOC } as const;

/** A partner whose flag `isKeyAccount` is set. */
export const TYPE_MAJOR_ACCOUNT = 'major_account';

/**
 * Numbered by position, from 0 for `STATE_DEACTIVATED` to 8 for `STATE_REGISTER_STARTED`. Add new
 * states at the end, as an insertion would renumber those after it. The first state is falsy, so
 * compare with the enum instead of testing for truth.
 */
export enum PartnerState {
  STATE_DEACTIVATED,
  STATE_ACTIVATED,
  STATE_TO_BE_MODERATED,
  STATE_QUARANTINE,
  STATE_BLACKLISTED,
  STATE_VOLUNTARY_EXIT,
  STATE_WAITING,
  STATE_WITHOUT_SUITE,
  STATE_REGISTER_STARTED,
}

/**
 * Counts on from 1, so the other two are 2 and 3, and no member is falsy.
 */
export enum PartnerClientCommunication {
  CLIENT_COMMUNICATION_NEWSLETTERS_ONLY = 1,
  CLIENT_COMMUNICATION_FORBIDDEN,
  CLIENT_COMMUNICATION_BAT_REQUIRED,
}

export const PARTNER_CIVILITY_INPUTS = [
  { label: 'partner.contact.form.civility_male', value: 1, icon: 'male' },
  { label: 'partner.contact.form.civility_female', value: 2, icon: 'female' },
];
export const PARTNER_STATUS_INPUTS = [
  { label: 'partner.contact.form.siret', value: 1, icon: 'building' },
  { label: 'partner.contact.form.rna', value: 2, icon: 'users' },
];
/**
 * The values are booleans, and `false` is a real choice: tell "not chosen yet" apart by
 * `undefined`.
 */
export const PARTNER_BIG_ACCOUNT_INPUTS = [
  { label: 'partner.key_account.true', value: true },
  { label: 'partner.key_account.false', value: false },
];
export const PARTNER_CLIENT_COMMUNICATION_INPUTS = [
  {
    label: 'partner.client_communication.newsletters_only',
    value: PartnerClientCommunication.CLIENT_COMMUNICATION_NEWSLETTERS_ONLY,
  },
  {
    label: 'partner.client_communication.forbidden',
    value: PartnerClientCommunication.CLIENT_COMMUNICATION_FORBIDDEN,
  },
  {
    label: 'partner.client_communication.bat_required',
    value: PartnerClientCommunication.CLIENT_COMMUNICATION_BAT_REQUIRED,
  },
];
