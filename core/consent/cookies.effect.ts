/*
 * Connects the consent actions to CookieService, which holds the working list, and sends its
 * results back as actions for the reducer. A member's arrival leads to a new initialization; its
 * outcome fills the store and withdraws this class's vote from the loader. Decisions go through
 * the service and end in a shared success or failure action. Errors are caught inside the inner
 * streams, so one failed request does not stop later ones from being handled.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, filter, map, of, switchMap, take, tap, timeout, type Observable } from 'rxjs';
import { injectWindowReturns } from '../device/window-returns';
import { LoaderService } from '../screens/loader.service';
import { SettingsService } from '../programme/settings.service';
import { GetUserFailure, GetUserSuccess, MemberArrived } from '../session/user.actions';
import { CookieService } from './cookie.service';
import {
  AllowAllCookies,
  DisallowAllCookies,
  InitializeCookies,
  InitializeCookiesFailure,
  InitializeCookiesSuccess,
  SaveCookies,
  SaveCookiesFailure,
  SaveCookiesSuccess,
  ToggleCookie,
} from './cookies.actions';
import type { CookiesAuthorization } from './cookies.model';
import { WatchCookieService } from './watch-cookie.service';

/** Timeout after which the page is shown without an answer */
const TIMEOUT = 10_000;

/**
 * Without `providedIn`, the class has to be registered with the NgRx effects before its streams
 * run.
 */
@Injectable()
export class CookiesEffect {
  /**
   * The injected fields stand above the effects because createEffect calls its factory at once,
   * while the fields are still being initialized in order.
   */
  private readonly actions$ = inject(Actions);
  /**
   * Its `wereCookiesAuthorizationsSet` flag is read when the list arrives, because the emitted
   * list does not carry it.
   */
  private readonly cookies = inject(CookieService);
  private readonly watch = inject(WatchCookieService);
  private readonly settings = inject(SettingsService);
  private readonly loader = inject(LoaderService);

  /** For sign-ins on an open page, where consent was initialized for a visitor. */
  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { userId } }) => userId !== undefined),
      switchMap(({ payload: { userId } }) => (userId ? of(userId) : this.loadedMember())),
      map((userId) => InitializeCookies({ requiredOnly: !userId, userId })),
    ),
  );

  /**
   * A newer initialization cancels the previous one: the member may sign in while the visitor's is
   * running.
   */
  readonly initializeCookies$ = createEffect(() =>
    this.actions$.pipe(
      ofType(InitializeCookies),
      switchMap(({ payload: { requiredOnly, userId } }) =>
        this.settings.getSettingOnce().pipe(
          tap(() => this.watch.mtmEnable()),
          switchMap(() =>
            this.cookies
              .initializeCookiesAuthorizations(requiredOnly, userId)
              .pipe(timeout(TIMEOUT)),
          ),
          map((cookiesAuthorizations) =>
            InitializeCookiesSuccess({
              cookiesAuthorizations,
              wereCookiesAuthorizationsSet: this.cookies.wereCookiesAuthorizationsSet,
            }),
          ),
          catchError(() => of(InitializeCookiesFailure())),
        ),
      ),
    ),
  );

  readonly initializeCookiesSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(InitializeCookiesSuccess),
        tap(() => {
          // Runs again after each successful initialization, such as the one that follows a
          // visitor's sign-in. A failed one skips this step.
          this.watch.watchForCookiesAuthorizations();
          this.hideLoader();
        }),
      ),
    { dispatch: false },
  );

  /**
   * A timeout ends up here as well, so the loader's vote is withdrawn even when no list could be
   * obtained.
   */
  readonly initializeCookiesFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(InitializeCookiesFailure),
        tap(() => this.hideLoader()),
      ),
    { dispatch: false },
  );

  /** Otherwise this tab would go on recording, and save the old decisions again. */
  readonly decisionOfOtherTab$ = createEffect(() =>
    injectWindowReturns().pipe(
      switchMap(() => this.cookies.readDecisionOfOtherTab()),
      map((list) => SaveCookiesSuccess(list)),
    ),
  );

  /**
   * With `requiredOnly` false and no `userId`, the service emits an error, which becomes
   * SaveCookiesFailure.
   */
  readonly allowAllCookies$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AllowAllCookies),
      switchMap(({ payload: { requiredOnly, userId } }) =>
        toSaveResult(this.cookies.allowAllCookies(requiredOnly, userId)),
      ),
    ),
  );

  readonly disallowAllCookies$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DisallowAllCookies),
      switchMap(({ payload }) => toSaveResult(this.cookies.disallowAllCookies(payload.userId))),
    ),
  );

  /**
   * Dispatches nothing: the changed list is published by the service's subject, and the store
   * keeps the last saved one. For member 7, a state of {"7": true} becomes {"7": false} if the
   * action gives no `state`.
   */
  readonly toggleCookie$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ToggleCookie),
        tap(({ payload: { cookieId, userId, state } }) => {
          // The service throws for a required category; an unknown id is ignored without an error.
          try {
            this.cookies.toggleCookie(cookieId, userId, state);
          } catch {
            // The service has reported the error. Caught here, or the effect would end.
          }
        }),
      ),
    { dispatch: false },
  );

  /**
   * Saves the list with its toggled decisions. If member 7 has not decided on a category with
   * {"3": true}, it is stored as {"3": true, "7": false}, so member 3 keeps their own choice.
   */
  readonly saveCookies$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaveCookies),
      switchMap(({ payload }) =>
        toSaveResult(this.cookies.saveCookiesAuthorizations(payload.userId)),
      ),
    ),
  );

  /** The id of a member whose sign-in answer lacked it. Undefined if the record does not load either. */
  private loadedMember(): Observable<number | undefined> {
    // Hears only actions sent after it is subscribed, so the user record has to arrive later than
    // MemberArrived. Taking one result keeps later reloads of the record from initializing consent
    // again.
    return this.actions$.pipe(
      ofType(GetUserSuccess, GetUserFailure),
      map((action) => (action.type === GetUserSuccess.type ? action.payload.id : null)),
      map((id) => id ?? undefined),
      take(1),
    );
  }

  private hideLoader(): void {
    this.loader.removeVoter('cookies');
  }
}

/**
 * Storage errors do not reach this point, because the service swallows them and still emits the
 * list.
 */
function toSaveResult(decision$: Observable<CookiesAuthorization[]>) {
  return decision$.pipe(
    map((list) => SaveCookiesSuccess(list)),
    catchError(() => of(SaveCookiesFailure())),
  );
}
