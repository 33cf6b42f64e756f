import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, type Observable } from 'rxjs';
import { asAccepted, asContent, asRecord, asText, type Reader } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { ENVIRONMENT } from '../programme/environment';
import { pathSegment } from '../api/path-segment';
import { DraftService } from '../device/draft.service';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';
import { form, sentEmail } from '../api/form-fields';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import type { LoginRequest, LoginResponse } from './login.actions';
import { asMember, asShortMember } from './member-reader';
import { readLiveToken } from './token';
import type { AuthenticatedUser } from './user.model';

/** Stored items that are removed at sign-out, besides the token */
const MEMBER_ITEMS = [
  'sourceCampaign',
  'admin-toolbar-closed',
  'user',
  'updateUser',
  'hideWelcomeMessages',
];

/** A card with which a visitor can register */
export type AcceptedCard = ApiAnswer & { content: { card: unknown; create_token: string } };

/** The session of a sign-in link; without a token, the link is not valid. */
export interface LinkSession<Member = AuthenticatedUser> {
  token?: string;
  user?: Member;
}

const asLinkSession = asRecord<LinkSession>({ token: asText, user: asMember });
const asReaderSession = asRecord<LinkSession<Partial<AuthenticatedUser>>>({
  token: asText,
  user: asShortMember,
});

const asCard = asRecord<AcceptedCard>(
  {
    content: asRecord<AcceptedCard['content']>({ create_token: asText }, 'card', 'create_token'),
  },
  'content',
);
const asAcceptedCard: Reader<AcceptedCard> = (answer) =>
  (answer as ApiAnswer | null)?.message_code === 'success' ? asCard(answer) : undefined;

/** The API reports a missing address without a refusal code. */
const asSentMail: Reader<ApiAnswer> = (answer) =>
  (answer as ApiAnswer | null)?.message_code === 'user.error.missing_parameter'
    ? undefined
    : asAccepted(answer);

/**
 * Holds the token and the member record, in storage and as streams, and sends all requests that start a
 * session.
 */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly api = inject(ProgrammeApi);
  private readonly drafts = inject(DraftService);
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly environment = inject(ENVIRONMENT);

  /** Null until the stored session has been read */
  readonly authenticated$ = new BehaviorSubject<boolean | null>(null);
  readonly jwt$ = new BehaviorSubject<string | null>(null);
  readonly user$ = new BehaviorSubject<AuthenticatedUser | null>(null);
  readonly jwtLockInterceptor$ = new BehaviorSubject(false);

  /** The token that this tab has read from storage or written there */
  private storedJwt: string | null = null;

  /** Resolves when all earlier storage operations have ended */
  private lastTask: Promise<unknown> = Promise.resolve();

  constructor() {
    this.getAuthentication().subscribe();
  }

  // The session on this device

  getAuthentication(): Observable<AuthenticatedUser | null> {
    return defer(() =>
      this.inOrder(async () => {
        try {
          const jwt = await this.storage.getItem<string>(this.environment.jwtKey);
          this.storedJwt = jwt;
          this.jwt$.next(jwt);
          this.authenticated$.next(readLiveToken(jwt) !== null);
        } catch {
          this.publishSignedOut();
          return null;
        }
        const user = await this.readStoredUser();
        this.user$.next(user);
        return user;
      }),
    );
  }

  getCachedUser(): Observable<AuthenticatedUser | null> {
    return this.user$.asObservable();
  }

  isAuthenticated(): Observable<boolean | null> {
    return this.authenticated$.asObservable();
  }

  getJWT(): Promise<string | null> {
    return this.storage.getItem<string>(this.environment.jwtKey);
  }

  getJwtToken(): string | null {
    return this.jwt$.value;
  }

  /** Without a user, the stored user is removed: it may belong to another member. */
  saveJWT(jwt: string, user?: AuthenticatedUser): Observable<void> {
    return defer(() =>
      this.inOrder(async () => {
        this.drafts.forget();
        this.drafts.recognise(user?.id ?? null);
        this.jwt$.next(jwt);
        this.user$.next(user ?? null);
        this.authenticated$.next(!!jwt);
        await this.storage.setItem(this.environment.jwtKey, jwt);
        this.storedJwt = jwt;
        if (user) await this.storeUser(user);
      }),
    );
  }

  saveUser(user: AuthenticatedUser): Observable<void> {
    return defer(() =>
      this.inOrder(async () => {
        // The member has signed out in the meantime.
        if (!this.jwt$.value) return;
        this.drafts.recognise(user.id);
        this.user$.next(user);
        if (await this.ownsStoredSession()) await this.storeUser(user);
      }),
    );
  }

  /** Ends this tab's session, without telling the API. `hasExpired` is true if the API has ended it. */
  logout(hasExpired = false): Promise<void> {
    return this.inOrder(async () => {
      if (await this.ownsStoredSession()) await this.clearDevice();
      this.publishSignedOut(hasExpired);
    });
  }

  /** Ends the stored session, even if another tab has started it. */
  endEverySession(): Promise<void> {
    return this.inOrder(async () => {
      await this.clearDevice();
      this.publishSignedOut();
    });
  }

  /** Whether another tab has signed the member out, or signed in another one */
  hasEndedElsewhere(): Promise<boolean> {
    return this.inOrder(async () => {
      const jwt = this.jwt$.value;
      // If storage failed, it says nothing about the session.
      if (!jwt || jwt !== this.storedJwt) return false;
      const held = await this.getJWT();
      if (!held || held === jwt) return !held;
      const [member, holder] = [this.user$.value, await this.readStoredUser()];
      return !!member && !!holder && member.id !== holder.id;
    }).catch(() => false);
  }

  toggleJwtLockInterceptor(locked: boolean): void {
    this.jwtLockInterceptor$.next(locked);
  }

  // Signing in

  authenticate({ _username, _password, recaptcha }: LoginRequest): Observable<LoginResponse> {
    const body = form({
      _username: sentEmail(_username),
      _password,
      apikey: this.settings.apiKey$.value ?? '',
      recaptcha,
    });
    const asLogin = asRecord<LoginResponse>({ token: asText, user: asMember }, 'token');
    return this.api.post(`${this.environment.apiUrl}/login`, body, asLogin);
  }

  refreshAuthentication(refreshToken: string): Observable<unknown> {
    const body = form({ refresh_token: refreshToken });
    return this.api.post(`${this.environment.apiUrl}/token/refresh`, body, asAccepted);
  }

  /** The member to whom the token belongs */
  getUser(): Observable<AuthenticatedUser> {
    return this.api.post('/:apiKey/user/get', form(), asContent(asMember));
  }

  otpRedirectLogin(otp: string): Observable<LinkSession> {
    return this.api.post('/:apiKey/user/gtfotp', { otp }, asContent(asLinkSession));
  }

  newsletterLogin(token: string): Observable<LinkSession<Partial<AuthenticatedUser>>> {
    return defer(() =>
      this.api.get(`/:apiKey/user/check_newsletter_token/${pathSegment(token)}`, asReaderSession),
    );
  }

  sendSimpleLoginLink(email: string, recaptcha: string): Observable<ApiAnswer> {
    const body = { email: sentEmail(email), recaptcha };
    return this.api.post('/:apiKey/user/simple-login/send-link', body, asAccepted);
  }

  checkSimpleLoginToken(token: string): Observable<LinkSession> {
    return this.api.post('/:apiKey/user/simple-login/check-token', { token }, asLinkSession);
  }

  // Before the first sign-in

  /** Fails if the card cannot be registered. */
  checkCard(cardNumber: string, recaptcha: string): Observable<AcceptedCard> {
    return defer(() =>
      this.api.post(
        `/:apiKey/user/check_card/${pathSegment(cardNumber)}`,
        form({ recaptcha }),
        asAcceptedCard,
      ),
    );
  }

  sendConfirmCardlessRegisterMail(email: string): Observable<ApiAnswer> {
    return this.api.post(
      '/:apiKey/user/send_confirm_cardless_register_mail',
      form({ email: sentEmail(email) }),
      asSentMail,
    );
  }

  // Passwords and language

  getResetLink(email: string, recaptcha: string): Observable<ApiAnswer> {
    const body = form({ identifiant: sentEmail(email), recaptcha });
    return this.api.post('/:apiKey/user/get_password_link', body, asAccepted);
  }

  /** `token` is part of the link in the mail. */
  resetPassword({ token, password }: { token: string; password: string }): Observable<ApiAnswer> {
    const body = form({ key: token, password });
    return this.api.post('/user/password_reset', body, asAccepted, { context: sendOnce() });
  }

  changeLang(langCode: string): Observable<unknown> {
    return this.api.post('/:apiKey/user/set_lang', form({ langCode }), asAccepted);
  }

  /** Runs storage operations one after the other: a slow sign-out must not clear the next session. */
  private inOrder<T>(task: () => Promise<T>): Promise<T> {
    const done = this.lastTask.then(task);
    this.lastTask = done.catch(() => undefined);
    return done;
  }

  /** False if another tab has signed in as someone else */
  private async ownsStoredSession(): Promise<boolean> {
    const jwt = await this.getJWT().catch(() => null);
    return jwt === null || jwt === this.jwt$.value;
  }

  private async clearDevice(): Promise<void> {
    const items = MEMBER_ITEMS.map((key) => this.storage.removeItem(key));
    await Promise.all([
      this.storage.removeItem(this.environment.jwtKey),
      Promise.allSettled(items),
    ]);
  }

  private publishSignedOut(hasExpired = false): void {
    // A visitor's failed sign-in comes here too.
    if (this.jwt$.value) this.drafts.endSession((hasExpired && this.user$.value?.id) || null);
    this.user$.next(null);
    this.jwt$.next(null);
    this.authenticated$.next(false);
  }

  private async readStoredUser(): Promise<AuthenticatedUser | null> {
    try {
      const stored = await this.storage.getItem<unknown>('user');
      return typeof stored === 'string' ? (JSON.parse(stored) as AuthenticatedUser) : null;
    } catch {
      return null;
    }
  }

  /** The stored user is optional: storage may fail. */
  private async storeUser(user: AuthenticatedUser): Promise<void> {
    await this.storage.setItem('user', JSON.stringify(user)).catch(() => undefined);
  }
}
