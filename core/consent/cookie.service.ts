import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  from,
  map,
  of,
  Subscription,
  switchMap,
  takeUntil,
  takeWhile,
  tap,
  throwError,
  type Observable,
} from 'rxjs';
import { openedPages } from '../addresses/current-url';
import { asFlag, asId, asList, asRecord, asText } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import { dateTimeText, readDateTime } from '../programme/date-time';
import type { OpenedScreen } from '../screens/opened-screen';
import { TemplateService } from '../screens/template.service';
import { selectLoggedIn } from '../session/user.selectors';
import { StorageService } from '../device/storage.service';
import {
  deciderKey,
  decisionBy,
  type CookiesAuthorization,
  type Decider,
  type DecisionsByMember,
} from './cookies.model';

export const COOKIES_STORAGE_KEY = 'cookie_authorizations';
const LIFETIME_IN_MONTHS = 13;

/** The page about cookies, in either language. No dialog opens over it. */
export const isInformationPage = (address: string) => /^\/[a-z]{2}\/cookies/.test(address);

export interface ApiCookieCategory {
  id: number;
  type?: string;
  required: boolean;
  /** Settings of the programme. The first one overrides `required`. */
  cookie_program?: { required: boolean }[];
  translation?: { translation?: { translations?: { title?: string; description?: string } } }[];
  authorizations?: { created_at?: string }[];
}

const asCategory = asRecord<ApiCookieCategory>(
  {
    id: asId,
    type: asText,
    required: asFlag,
    cookie_program: asList(asRecord<{ required: boolean }>({ required: asFlag })),
    translation: asList(),
    authorizations: asList(),
  },
  'id',
);

/**
 * Holds the programme's cookie categories and the decisions about them. One stored copy serves all
 * users of the device: required categories have one decision, optional ones have one for each member.
 */
@Injectable({ providedIn: 'root' })
export class CookieService {
  private readonly api = inject(ProgrammeApi);
  private readonly storage = inject(StorageService);
  private readonly templates = inject(TemplateService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly store = inject(Store);
  private readonly isSignedIn = this.store.selectSignal(selectLoggedIn);

  /** Includes unsaved changes. Null before the first initialization. */
  readonly cookiesAuthorizations$ = new BehaviorSubject<CookiesAuthorization[] | null>(null);

  /** True if no decision is missing, for the member if one is signed in. */
  wereCookiesAuthorizationsSet = false;

  /** The member for whom the list was initialized. Known before the member's record is loaded. */
  memberId?: number;

  /** The device copy as this page has last read or written it */
  private knownCopy: string | null = null;

  /** The list without unsaved changes */
  private savedList: CookiesAuthorization[] | null = null;

  private settingsDialog?: OpenedScreen;
  private question = Subscription.EMPTY;

  get cookiesAuthorizations(): CookiesAuthorization[] | null {
    return this.cookiesAuthorizations$.value;
  }

  /** The oldest authorization date. A missing date counts as now. */
  static getOldestAuthorizationDate(answer: readonly ApiCookieCategory[]): string {
    const dates = answer
      .map((category) => readDateTime(category.authorizations?.[0]?.created_at))
      .filter((date) => !Number.isNaN(date));
    return dateTimeText(new Date(Math.min(Date.now(), ...dates)));
  }

  initializeCookiesAuthorizations(
    requiredOnly: boolean,
    userId?: number,
  ): Observable<CookiesAuthorization[]> {
    this.memberId = userId;
    return this.getStoredCookiesAuthorizations().pipe(
      tap((copy) => {
        this.knownCopy = JSON.stringify(copy);
        this.publish(copy);
      }),
      switchMap((copy) =>
        this.findUnchanged(copy).pipe(
          switchMap((unchanged) => {
            if (!unchanged) {
              return this.fetchCookiesAuthorizations().pipe(
                map((list) => ({ list, decided: !list.length })),
              );
            }
            return of({
              list: unchanged,
              decided: requiredOnly || this.isDecidedBy(userId, unchanged),
            });
          }),
        ),
      ),
      map(({ list, decided }) => {
        this.wereCookiesAuthorizationsSet = decided;
        this.publish(list);
        this.question.unsubscribe();
        if (!requiredOnly && !decided) this.openSettingsUntilDecided();
        return list;
      }),
    );
  }

  /** Publishes and emits the list if a decision was made in another tab. */
  readDecisionOfOtherTab(): Observable<CookiesAuthorization[]> {
    const { knownCopy, memberId } = this;
    if (knownCopy === null) return EMPTY;
    return this.getStoredCookiesAuthorizations().pipe(
      filter((copy) => copy !== null),
      filter((copy) => JSON.stringify(copy) !== knownCopy),
      filter((copy) => memberId === undefined || this.isDecidedBy(memberId, copy)),
      tap((copy) => {
        this.knownCopy = JSON.stringify(copy);
        this.wereCookiesAuthorizationsSet = true;
        this.publish(copy);
      }),
    );
  }

  /** Without a member, accepts only the required categories. */
  allowAllCookies(requiredOnly: boolean, userId?: number): Observable<CookiesAuthorization[]> {
    if (requiredOnly) {
      return this.decide(({ state }) => {
        if (typeof state !== 'boolean') return state;
        return userId === undefined ? { [deciderKey(userId)]: state } : null;
      });
    }
    if (userId === undefined) {
      return throwError(() =>
        refusal('A user ID is mandatory when allowing all non-required cookies.'),
      );
    }
    return this.decide((category) => withDecision(category, userId, true));
  }

  disallowAllCookies(userId?: number): Observable<CookiesAuthorization[]> {
    return this.decide((category) => withDecision(category, userId, false));
  }

  /** Undecided categories count as refused. */
  saveCookiesAuthorizations(userId?: number): Observable<CookiesAuthorization[]> {
    return this.decide((category) =>
      withDecision(category, userId, decisionBy(userId, category) === true),
    );
  }

  /** Changes the current list, but does not save it. */
  toggleCookie(cookieId: number, userId?: number, state?: boolean): void {
    const toggled = this.cookiesAuthorizations?.find(({ id }) => id === cookieId);
    if (!toggled) return;
    if (toggled.required) throw refusal('A required cookie cannot be toggled.');
    const decision = state ?? decisionBy(userId, toggled) !== true;
    this.cookiesAuthorizations$.next(
      (this.cookiesAuthorizations ?? []).map((category) =>
        category === toggled
          ? {
              ...category,
              state: withDecision(category, userId, decision),
              dateAuthorization: dateTimeText(new Date()),
            }
          : category,
      ),
    );
  }

  discardUnsavedChanges(): void {
    if (this.cookiesAuthorizations !== this.savedList) this.publish(this.savedList);
  }

  findStateByType(type: string): CookiesAuthorization['state'] {
    return this.cookiesAuthorizations?.find((category) => category.type === type)?.state ?? null;
  }

  findStateById(id: number): CookiesAuthorization['state'] {
    const category = this.cookiesAuthorizations?.find((known) => known.id === id);
    if (!category) return null;
    return category.required || category.state;
  }

  normalizeCookiesFromRequestApi(answer: readonly ApiCookieCategory[]): CookiesAuthorization[] {
    const dateAuthorization = CookieService.getOldestAuthorizationDate(answer);
    return answer.reduce<CookiesAuthorization[]>((list, category) => {
      const texts = category.translation?.[0]?.translation?.translations;
      const record: CookiesAuthorization = {
        id: category.id,
        title: texts?.title ?? '',
        description: texts?.description ?? '',
        required: (category.cookie_program?.[0] ?? category).required,
        state: this.findStateById(category.id),
        dateAuthorization,
        type: category.type ?? '',
      };
      return record.required ? [record, ...list] : [...list, record];
    }, []);
  }

  fetchCookiesAuthorizations(): Observable<CookiesAuthorization[]> {
    return this.api
      .get('/:apiKey/cookies/program', asList(asCategory))
      .pipe(map((answer) => this.normalizeCookiesFromRequestApi(answer)));
  }

  /** Whether the programme has changed its categories since `lastUpdate`. */
  checkCookiesUpdate(lastUpdate: string): Observable<boolean> {
    return this.api.post(
      '/:apiKey/cookies/program/update',
      { lastUpdate },
      (answer) => asFlag(answer) ?? Boolean(answer),
    );
  }

  /** Null if there is no stored copy, or if it cannot be read. */
  getStoredCookiesAuthorizations(): Observable<CookiesAuthorization[] | null> {
    return defer(() => this.storage.getItem<CookiesAuthorization[]>(COOKIES_STORAGE_KEY)).pipe(
      map((copy) => (Array.isArray(copy) && copy.length ? copy : null)),
      catchError(() => of(null)),
    );
  }

  storeCookiesAuthorizations(list: CookiesAuthorization[]): Observable<CookiesAuthorization[]> {
    return defer(() => {
      if (!this.wereCookiesAuthorizationsSet) return of(list);
      this.knownCopy = JSON.stringify(list);
      const end = new Date();
      const day = end.getDate();
      end.setMonth(end.getMonth() + LIFETIME_IN_MONTHS);
      // The target month may be shorter.
      if (end.getDate() !== day) end.setDate(0);
      return from(this.storage.setItem(COOKIES_STORAGE_KEY, list, end.getTime() - Date.now()));
    }).pipe(
      // If storage fails, the decision holds until the next page load.
      catchError(() => of(undefined)),
      map(() => list),
      tap(() => this.publish(list)),
    );
  }

  /** Opens the cookie settings. Members cannot close the dialog without a decision. */
  openSettings(): void {
    if (this.settingsDialog) return;
    const isMember = this.isSignedIn();
    const dialog = this.templates.openModal('cookieConfigModal', {
      disableClose: isMember,
      panelClass: 'cookie_config_modal',
      data: { mode: isMember ? 'quick' : 'complete' },
    });
    this.settingsDialog = dialog;
    dialog.afterClosed().subscribe(() => (this.settingsDialog = undefined));
  }

  /** The stored copy, if the programme has not changed its categories. */
  private findUnchanged(
    copy: CookiesAuthorization[] | null,
  ): Observable<CookiesAuthorization[] | null> {
    const dates = (copy ?? [])
      .map(({ dateAuthorization }) => readDateTime(dateAuthorization))
      .filter((date) => !Number.isNaN(date));
    if (!dates.length) return of(null);
    return this.checkCookiesUpdate(dateTimeText(new Date(Math.max(...dates)))).pipe(
      switchMap((changed) => (changed ? of(null) : this.getStoredCookiesAuthorizations())),
    );
  }

  private isDecidedBy(userId: number | undefined, list: CookiesAuthorization[]): boolean {
    return list.every((category) => {
      if (category.required) return category.state !== null;
      if (userId === undefined) {
        throw refusal('A user ID is mandatory when initializing non-required cookies.');
      }
      return decisionBy(userId, category) !== undefined;
    });
  }

  /** Opens the dialog on each page until the member has decided, except on the page about cookies. */
  private openSettingsUntilDecided(): void {
    const signedOut$ = this.store.select(selectLoggedIn).pipe(filter((loggedIn) => !loggedIn));
    this.question = concat(of(this.location.path()), openedPages(this.router))
      .pipe(
        takeWhile(() => !this.wereCookiesAuthorizationsSet),
        filter((address) => !isInformationPage(address)),
        takeUntil(signedOut$),
      )
      .subscribe(() => this.openSettings());
  }

  private decide(
    optionalState: (category: CookiesAuthorization) => CookiesAuthorization['state'],
  ): Observable<CookiesAuthorization[]> {
    return defer(() => {
      const dateAuthorization = dateTimeText(new Date());
      const list = (this.cookiesAuthorizations ?? []).map((category) => ({
        ...category,
        state: category.required || optionalState(category),
        dateAuthorization,
      }));
      this.wereCookiesAuthorizationsSet = true;
      return this.storeCookiesAuthorizations(list);
    });
  }

  private publish(list: CookiesAuthorization[] | null): void {
    this.savedList = list;
    this.cookiesAuthorizations$.next(list);
  }
}

/** Adds one member's decision to those of the others. */
function withDecision(
  { state }: CookiesAuthorization,
  userId: Decider,
  decision: boolean,
): DecisionsByMember {
  return { ...(typeof state === 'object' ? state : null), [deciderKey(userId)]: decision };
}

function refusal(message: string): Error {
  console.error(message);
  return new Error(message);
}
