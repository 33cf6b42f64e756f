import { InjectionToken } from '@angular/core';
import type { Language } from './language.model';
import type { ProgramDefinition } from './program-definition.model';

/** The programme that answers for one host name (or phone platform) in one language. */
export interface ProgramSetting {
  /** The page's host name without port, or "ios" / "android" in the phone shell. */
  hostname: string;
  locale: string;
  apiKey: string;
  /** Where the payment page returns to. */
  postPaymentUrls?: { success: string; error: string };
  /** For a programme whose definition carries no id of its own. */
  programId?: number;
  /** Added when the programme API has answered. */
  definition?: ProgramDefinition;
}

/** The setting as everybody but the start-up meets it: published only once it holds its definition. */
export type PublishedSetting = ProgramSetting & { definition: ProgramDefinition };

/** The client's other sites. "{{locale}}" stands for the language of the page. */
export interface ClientSites {
  // With a closing slash: paths follow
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

/** Whom members pay who do not pay by card. */
export interface Payee {
  /** In groups of four, as on paper */
  iban: string;
  bic: string;
  bank: string;
  // Where cheques go
  name: string;
  addressLine1: string;
  addressLine2: string;
}

/** What differs from one deployment of the site to the next; docs/deployment.md explains each value. */
export interface Environment {
  production: boolean;
  /** "application" in the phone shell; web builds may register the offline worker. */
  host: string;
  /** Stage of the deployment, such as "testing"; the tracker keeps the stages apart. */
  env: string;
  appName: string;
  /** Storage key of the member's token. */
  jwtKey: string;

  // Addresses without a closing slash
  apiUrl: string;
  trackerUrl: string;
  assetsPublicUrl: string;
  partnerAreaUrl: string;
  clientSites: ClientSites;
  /** By the charity's name and the language. */
  charitySites: Partial<Record<string, Partial<Record<string, string>>>>;
  publicSiteUrl: string;
  documentsUrl: string;
  payee: Payee;

  /** In order of priority: the first that fits the page's host and language wins. */
  settings: ProgramSetting[];
  langs: Language[];
  defaultLangCode: string;
  /** Language of visitors who bring none; without it the root address asks them. */
  storedDefaultLangCode?: string;

  // Outside services; an empty key leaves the service out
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
  /** Further hosts of these services, by directive: the build allows them in the page's policy. */
  outsideSources?: Partial<Record<string, string[]>>;
  googlePlaceUrl: string;
  googlePlaceApiKey: string;
  mapProviderUrl: string;
  mapProviderToken: string;
  /** Which of the provider's maps; one of its usual ones without it */
  mapId?: string;

  /** Sibling sites that members enter signed in */
  misc?: { vorlpassUrl?: string };
}

export const ENVIRONMENT = new InjectionToken<Environment>('ENVIRONMENT');

/** Reads the values from the page. Addresses may be written relative to the site; they come out absolute. */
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
