/*
 * Turns sign-in actions into API calls, a stored session and a navigation. A password attempt ends
 * in a tracking action followed by a success or failure action, and those outcomes are handled by
 * their own effects. On success the session is stored first, then the selected language is
 * awaited, and only then are the page opened and the member's arrival announced. A card renewal
 * already brings a token and a user, so it skips the API call and goes directly to storing the
 * session.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, filter, of, switchMap, take, tap } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { SetLang } from '../../languages/lang.actions';
import { selectSelectedLang } from '../../languages/lang.selectors';
import { LangService } from '../../languages/lang.service';
import { isSignInPage } from '../../addresses/return-address';
import { LoaderService } from '../../screens/loader.service';
import { StorageService } from '../../device/storage.service';
import { AuthenticationService } from '../authentication.service';
import { CardRenewService } from '../card-renewal/card-renew.service';
import { landingPage } from '../landing-page';
import {
  AfterRenewLogin,
  Login,
  LoginFailure,
  LoginSuccess,
  type LoginResponse,
} from '../login.actions';
import { RedirAfterLogin } from '../redir-after-login';
import { SessionOpeningService } from '../session-opening.service';
import { MemberArrived } from '../user.actions';
import { storedFailure } from '../../api/api-answer';

/** Signs in with a password, or after a card renewal. */
@Injectable()
export class LoginEffect {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationService);
  private readonly cardRenew = inject(CardRenewService);
  private readonly loader = inject(LoaderService);
  private readonly opening = inject(SessionOpeningService);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);

  /** A new attempt cancels the previous one. */
  readonly login$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Login),
      switchMap(({ payload }) =>
        this.authentication.authenticate(payload).pipe(
          switchMap((answer) => this.accept(answer)),
          catchError((failure: unknown) => this.refuse(failure)),
        ),
      ),
    ),
  );

  readonly loginSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginSuccess),
      switchMap(({ payload: { token, user } }) =>
        // Stores both, so that a reload restores the complete session.
        this.opening.keepSession(token, user).pipe(
          switchMap(() => this.store.select(selectSelectedLang).pipe(filter(Boolean), take(1))),
          switchMap(({ code }) => {
            // Not awaited, so the language and arrival actions are dispatched while the navigation
            // may still be running.
            void this.openWantedPage(code);
            // The loader stays until the cookie settings are known.
            this.loader.addVoter('cookies', true);
            // Removed only after the `cookies` voter was added, so that there is no gap between
            // the two.
            this.loader.removeVoter('authentication');
            return [SetLang(), MemberArrived({ way: 'password', userId: user?.id ?? null })];
          }),
        ),
      ),
    ),
  );

  /**
   * Does not dispatch: the stream still carries `LoginFailure`, which would otherwise trigger this
   * effect again without end.
   */
  readonly loginFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginFailure),
        tap(() => {
          // Not awaited. The sign-in form dispatches `LoginFailure(null)` directly before `Login`,
          // so a new attempt can start while the old session is still being dropped.
          void this.opening.dropSession();
          this.loader.removeVoter('authentication');
        }),
      ),
    { dispatch: false },
  );

  readonly afterRenewLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AfterRenewLogin),
      switchMap(({ payload: { jwt, user } }) =>
        this.opening.keepSession(jwt, user).pipe(
          switchMap(() => {
            this.loader.removeVoter('authentication');
            // A member with `lang_code` `nl` goes to `/nl/home-connected`; without a language, the
            // address starts with `/fr`.
            void this.router.navigate(['/', user.lang_code || 'fr', 'home-connected']);
            return [MemberArrived({ way: 'renewed-card', userId: user.id ?? null })];
          }),
        ),
      ),
    ),
  );

  /**
   * The returned array is emitted in order, so the tracker is told before `LoginSuccess` starts
   * the navigation. The notice is announced for every accepted answer, also when `renew` is
   * absent.
   */
  private accept(answer: LoginResponse) {
    const { message_code, renew } = answer;
    this.cardRenew.announce(renew);
    return [reportLogin(message_code, true), LoginSuccess(answer)];
  }

  /**
   * Builds the tracker's message from a copy, because `LoginFailure` needs the complete body,
   * including `renew`. For example, `{ message: 'Sorry', renew: {…} }` is tracked as `{ message:
   * 'Sorry' }`. A body with only `isTemporary` leaves an empty copy, so a status such as 500 is
   * tracked. Returning a stream instead of throwing keeps the effect alive for the next attempt.
   */
  private refuse(failure: unknown) {
    const body = storedFailure(failure);
    const told = { ...body };
    delete told.isTemporary;
    delete told['renew'];
    this.cardRenew.announce(body['renew']);
    const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
    const message = body.message_code ?? (Object.keys(told).length ? told : status);
    return of(reportLogin(message, false), LoginFailure(body));
  }

  /** Opens the page after the sign-in. If the programme has closed it, opens the member's home. */
  private async openWantedPage(language: string): Promise<void> {
    // Read before navigating, since the next page has its own query parameters.
    const { r: returnAddress } = this.router.routerState.snapshot.root.queryParams;
    // Removes the stored URL, which would also apply to the next member.
    this.storage.removeItem(RedirAfterLogin.Key).catch(() => undefined);
    const page = this.router.serializeUrl(landingPage(this.router, { returnAddress }));
    // Otherwise, Back would lead from the return address to the form, which redirects to it again.
    const extras = { replaceUrl: !!returnAddress && isSignInPage(this.router.url) };
    const open = (address: string) =>
      this.router.navigateByUrl(LangService.localize(address, language), extras);
    const isOpen = await open(page);
    // A navigation that did not succeed was either refused or replaced by a newer one. In the
    // second case a navigation is still running, and opening the home page would cancel it.
    if (!isOpen && !this.router.currentNavigation()) await open('/home-connected');
  }
}

/**
 * Successful and refused attempts share one tag and differ only in the values.
 */
const reportLogin = (State_ApiReturnMessage: unknown, State_BoolSuccess: boolean) =>
  SendTrack({
    tagId: 'Login_4',
    kValue: '-1',
    value: { State_ApiReturnMessage, State_BoolSuccess },
  });
