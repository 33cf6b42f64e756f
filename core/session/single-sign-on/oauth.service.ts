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

/** What the API says of somebody whom the identity provider has sent back. */
export interface SsoLoginResponse {
  token?: string;
  user?: AuthenticatedUser;
  userIsNotAuthorized?: boolean;
  registrationIsClosed?: boolean;
  /** The member has terms to accept, as a member or for his point of contact (the broker). */
  askCguUser?: boolean;
  askCguPoc?: boolean;
  /** Whom to register, and at which point of contact, once the terms are accepted. */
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
  /** Exactly false bars the member. */
  externalState?: boolean | null;
  otherState?: boolean | null;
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

/** What the device remembers between leaving for the provider and coming back. */
const REQUEST_ITEMS = {
  state: 'oauth_quvo_state',
  nonce: 'oauth_quvo_nonce',
  redirectUri: 'oauth_quvo_callbackurl',
} as const;

/** Where each value of an answer waits for the terms page of the registration. */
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

/** The part of an answer that the terms page needs to register the member. */
export type SsoTerms = Pick<SsoLoginResponse, keyof typeof TERMS_ITEMS>;

/** Others may use this device: an attempt that nobody ends is forgotten after a day. */
const LIFETIME = 24 * 60 * 60 * 1000;

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** 32 characters that nobody can guess. */
export function generateRandomString(): string {
  let text = '';
  while (text.length < 32) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    // Above the last whole multiple of 62, some characters would come up more often than others.
    if (byte < 248) text += ALPHABET[byte % 62];
  }
  return text;
}

/** Single sign-on with the programme's identity provider, to which the API speaks on our behalf. */
@Injectable({ providedIn: 'root' })
export class OAuthService {
  private readonly api = inject(ProgrammeApi);
  private readonly storage = inject(StorageService);
  private readonly document = inject(DOCUMENT);

  /** The provider's sign-in page, for one attempt: a newer attempt takes the place of an older one. */
  getAuthorizationRequestLink(isDirectLoginSSO = false): Observable<string | undefined> {
    return defer(() => {
      const { protocol, host } = this.document.location;
      const request = {
        state: generateRandomString(),
        nonce: generateRandomString(),
        // Registered with the provider as it stands, whatever the member's language.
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
   * Exchanges the code that the provider sent along for a session. Only an attempt that this device
   * has begun counts: with any other `state`, somebody else's code would sign the member in as him.
   */
  checkAuthorizationCode(code: string, state: string): Observable<SsoLoginResponse> {
    return defer(() => this.read(REQUEST_ITEMS)).pipe(
      switchMap((request) => {
        if (!state || state !== request.state) throw new Error('Unexpected single sign-on state');
        return this.api.post('/sso/auth', { code, ...request }, asSsoAnswer);
      }),
      // Without a token, nobody is signed in.
      map((answer) => answer?.content ?? {}),
    );
  }

  /** The provider's sign-out page, if it has one. */
  getLogoutUrl(redirectUri: string): Observable<string | undefined> {
    return this.api
      .post('/sso/get_logout_url', { redirect_uri: redirectUri }, asAddress)
      .pipe(map((address) => address?.url));
  }

  /** Has the API drop what it holds of the member's identity. */
  logout(): Observable<ApiAnswer> {
    return this.api.post('/sso/logout', {}, asAccepted);
  }

  /** Keeps what the terms page needs until the member has accepted. */
  saveTerms(answer: SsoTerms): Observable<void> {
    return defer(() => this.store(TERMS_ITEMS, answer));
  }

  getTerms(): Observable<SsoTerms> {
    return defer(() => this.read<SsoTerms>(TERMS_ITEMS));
  }

  /** Forgets an attempt that has ended. The two states stay until the next terms overwrite them. */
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

  /** Whatever is missing or too old stays undefined, and so out of a request. */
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
