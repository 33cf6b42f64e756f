import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { defer, from, map, type Observable, switchMap } from 'rxjs';
import {
  asAccepted,
  asContent,
  asFlag,
  asOptional,
  asRecord,
  asText,
} from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi } from '../../api/programme-api';
import { StorageService } from '../../device/storage.service';
import { asMember } from '../member-reader';
import type { AuthenticatedUser } from '../user.model';

export interface SsoLoginResponse {
  token?: string;
  user?: AuthenticatedUser;
  userIsNotAuthorized?: boolean;
  registrationIsClosed?: boolean;
  /** Terms to accept, as a member or for the broker (`Poc`: point of contact) */
  askCguUser?: boolean;
  askCguPoc?: boolean;
  /** Data for the registration after the terms are accepted */
  otherIdToUse?: string | number;
  pocInternalIdToUse?: string | number;
  newUser?: boolean | number;
  newPoc?: boolean | number;
  fileCguUser?: string;
  fileCguPoc?: string;
  pocName?: string;
  creationDate?: string;
  nbEmployees?: string | number;
  naf?: string;
  siret?: string;
  zipcode?: string;
  phone?: string;
  /** Only `false` bars the member: neither 0 nor null does. */
  externalState?: unknown;
  otherState?: unknown;
}

const asSsoLogin = asRecord<SsoLoginResponse>({
  token: asText,
  user: asMember,
  userIsNotAuthorized: asFlag,
  registrationIsClosed: asFlag,
  askCguUser: asFlag,
  askCguPoc: asFlag,
  newUser: asFlag,
  newPoc: asFlag,
});

const asSsoAnswer = asOptional(asRecord<{ content?: SsoLoginResponse }>({ content: asSsoLogin }));

const asAddress = asContent(asOptional(asRecord<{ url?: string }>({ url: asText })));

/** Storage keys of a started sign-in */
const REQUEST_ITEMS = {
  state: 'oauth_quvo_state',
  nonce: 'oauth_quvo_nonce',
  redirectUri: 'oauth_quvo_callbackurl',
} as const;

/** Storage keys of the data for the registration */
const REGISTRATION_ITEMS = {
  otherIdToUse: 'other_id_to_use',
  pocInternalIdToUse: 'poc_internal_id_to_use',
  askCguUser: 'cgu_user',
  askCguPoc: 'cgu_poc',
  newPoc: 'new_poc',
  newUser: 'new_user',
  fileCguPoc: 'file_cgu_poc',
  fileCguUser: 'file_cgu_user',
  pocName: 'poc_name',
  creationDate: 'creation_date',
  nbEmployees: 'nb_employees',
  naf: 'naf',
  siret: 'siret',
  zipcode: 'zipcode',
  phone: 'phone',
} as const;

const TERMS_ITEMS = {
  ...REGISTRATION_ITEMS,
  externalState: 'userExternalState',
  otherState: 'userOtherState',
} as const;

export type SsoTerms = Pick<SsoLoginResponse, keyof typeof TERMS_ITEMS>;

/** Unfinished attempts expire after a day: devices may be shared. */
const LIFETIME = 24 * 60 * 60 * 1000;

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** 32 random characters */
export function generateRandomString(): string {
  let text = '';
  while (text.length < 32) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    // Larger bytes would make some characters more frequent.
    if (byte < 248) text += ALPHABET[byte % 62];
  }
  return text;
}

/** The identity provider's answer does not belong to the latest sign-in that was started on this device. */
export class UnexpectedReturn extends Error {}

/** Single sign-on through the programme API */
@Injectable({ providedIn: 'root' })
export class OAuthService {
  private readonly api = inject(ProgrammeApi);
  private readonly storage = inject(StorageService);
  private readonly document = inject(DOCUMENT);

  /** The provider's sign-in URL. A new attempt replaces the previous one. */
  getAuthorizationRequestLink(isDirectLoginSSO = false): Observable<string | undefined> {
    return defer(() => {
      const { protocol, host } = this.document.location;
      const request = {
        state: generateRandomString(),
        nonce: generateRandomString(),
        // The provider accepts this URL only, in any language.
        redirectUri: `${protocol}//${host}/fr/oauth/callback`,
      };
      return from(this.store(REQUEST_ITEMS, request)).pipe(
        switchMap(() =>
          this.api.post('/sso/get_login_url', { ...request, isDirectLoginSSO }, asAddress),
        ),
        map((address) => address?.url),
      );
    });
  }

  /**
   * Exchanges the provider's code for a session. `state` must match the attempt of this device:
   * otherwise a forged link could sign the member in to another account.
   */
  checkAuthorizationCode(code: string, state: string): Observable<SsoLoginResponse> {
    return defer(() => this.read(REQUEST_ITEMS)).pipe(
      switchMap((request) => {
        if (!state || state !== request.state) throw new UnexpectedReturn();
        return this.api.post('/sso/auth', { code, ...request }, asSsoAnswer);
      }),
      map((answer) => answer?.content ?? {}),
    );
  }

  /** Undefined if the provider has no sign-out page */
  getLogoutUrl(redirectUri: string): Observable<string | undefined> {
    return this.api
      .post('/sso/get_logout_url', { redirect_uri: redirectUri }, asAddress)
      .pipe(map((address) => address?.url));
  }

  /** Ends the API's session with the provider. */
  logout(): Observable<ApiAnswer> {
    return this.api.post('/sso/logout', {}, asAccepted);
  }

  saveTerms(answer: SsoTerms): Observable<void> {
    return defer(() => this.store(TERMS_ITEMS, answer));
  }

  getTerms(): Observable<SsoTerms> {
    return defer(() => this.read<SsoTerms>(TERMS_ITEMS));
  }

  /**
   * Removes a finished attempt. `userExternalState` and `userOtherState` stay until they are
   * overwritten.
   */
  removeStorageItems(): void {
    const items = { ...REQUEST_ITEMS, ...REGISTRATION_ITEMS };
    for (const key of Object.values(items)) {
      this.storage.removeItem(key).catch(() => undefined);
    }
  }

  private async store<Name extends string>(
    items: Readonly<Record<Name, string>>,
    values: Partial<Record<Name, unknown>>,
  ): Promise<void> {
    const names = Object.keys(items) as Name[];
    await Promise.all(
      names.map((name) => this.storage.setItem(items[name], values[name] ?? null, LIFETIME)),
    );
  }

  /** Missing and expired items are undefined, and not sent. */
  private async read<Values extends object>(
    items: Readonly<Record<keyof Values & string, string>>,
  ): Promise<Values> {
    const entries = Object.entries<string>(items).map(async ([name, key]) => [
      name,
      (await this.storage.getItem(key)) ?? undefined,
    ]);
    return Object.fromEntries(await Promise.all(entries)) as Values;
  }
}
