import { InjectionToken } from '@angular/core';
import type { Language } from './language.model';
import type { ProgramDefinition } from './program-definition.model';

/** The programme of one host name (or phone platform) and language. */
export interface ProgramSetting {
  /** Host name without port, or "ios" / "android" in the phone app */
  hostname: string;
  locale: string;
  apiKey: string;
  /** Return addresses of the payment page */
  postPaymentUrls?: { success: string; error: string };
  /** For a programme whose definition has no id */
  programId?: number;
  /** Added once the API has answered. */
  definition?: ProgramDefinition;
}

/** A setting with its definition: all that code after the start sees. */
export type PublishedSetting = ProgramSetting & { definition: ProgramDefinition };

/** The client's other sites. "{{locale}}" is replaced by the language. */
export interface ClientSites {
  // With a trailing slash
  corporate: string;
  bank: string;

  group: string;
  healthCare: string;
  facebook: string;
  twitter: string;
  youtube: string;
  instagram: string;
  playStore: string;
  appStore: string;
}

/** Recipient of bank transfers and cheques. */
export interface Payee {
  /** In groups of four */
  iban: string;
  bic: string;
  bank: string;
  // Address for cheques
  name: string;
  addressLine1: string;
  addressLine2: string;
}

/** Values of a deployment, explained in docs/deployment.md. */
export interface Environment {
  production: boolean;
  /** "application" in the phone app; only web builds have a service worker. */
  host: string;
  /** Stage of the deployment, such as "testing". The tracker separates events by stage. */
  env: string;
  appName: string;
  /** Storage key of the member's token */
  jwtKey: string;

  // URLs without a trailing slash
  apiUrl: string;
  trackerUrl: string;
  assetsPublicUrl: string;
  partnerAreaUrl: string;
  clientSites: ClientSites;
  /** By charity and language */
  charitySites: Partial<Record<string, Partial<Record<string, string>>>>;
  publicSiteUrl: string;
  documentsUrl: string;
  payee: Payee;

  /** The first match for host and language wins. */
  settings: ProgramSetting[];
  langs: Language[];
  defaultLangCode: string;
  /** Language of first-time visitors; without it, the root page asks. */
  storedDefaultLangCode?: string;

  // External services; an empty key disables the service.
  bugherd?: { enabled: boolean; token: string };
  bugherdUrl: string;
  reCaptchaSiteKey: string;
  reCaptchaUrl: string;
  tagManagerContainerId: string;
  tagManagerUrl: string;
  hotjarId: string;
  hotjarUrl: string;
  facebookPixelId: string;
  facebookPixelUrl: string;
  mopinionApiKey: string;
  mopinionUrl: string;
  matomoUrl: string;
  /** Additional hosts of these services, by CSP directive */
  outsideSources?: Partial<Record<string, string[]>>;
  googlePlaceUrl: string;
  googlePlaceApiKey: string;
  mapProviderUrl: string;
  mapProviderToken: string;
  /** Map style of the provider; without it, a default one */
  mapId?: string;

  /** Sites that open with the member signed in */
  misc?: { vorlpassUrl?: string };
}

export const ENVIRONMENT = new InjectionToken<Environment>('ENVIRONMENT');

/** Reads the values from index.html, and resolves relative URLs. */
export function readEnvironment(page: Document): Environment {
  const text = page.getElementById('deployment')?.textContent;
  if (!text) throw new Error('The page holds no deployment values (script#deployment).');
  const values = JSON.parse(text) as Environment;
  for (const name of ['apiUrl', 'trackerUrl', 'assetsPublicUrl'] as const) {
    if (!values[name]) throw new Error(`Deployment value "${name}" is missing.`);
  }
  const absolute = (value: unknown, name: string): unknown => {
    if (Array.isArray(value)) return value.map((entry) => absolute(entry, name));
    if (value && typeof value === 'object') return absoluteIn(value);
    const isAddress =
      typeof value === 'string' && value !== '' && /url$|^(success|error)$/i.test(name);
    return isAddress ? new URL(value, page.location.origin).href.replace(/\/$/, '') : value;
  };
  const absoluteIn = (record: object): Record<string, unknown> =>
    Object.fromEntries(
      Object.entries(record).map(([name, value]) => [name, absolute(value, name)]),
    );
  return absoluteIn(values) as unknown as Environment;
}
