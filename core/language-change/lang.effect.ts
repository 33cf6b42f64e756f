import { DOCUMENT, Location } from '@angular/common';
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  fromEvent,
  map,
  of,
  switchMap,
  take,
  tap,
  timeout,
  withLatestFrom,
  type Observable,
} from 'rxjs';
import { openedPages } from '../addresses/current-url';
import { AuthenticationService } from '../session/authentication.service';
import { selectMemberToken, selectPreview } from '../session/user.selectors';
import { AlertService } from '../screens/alerts/alert.service';
import { ENVIRONMENT } from '../programme/environment';
import { LoaderService } from '../screens/loader.service';
import { StorageService } from '../device/storage.service';
import {
  ChangeLang,
  ChangeLangFailure,
  ChangeLangSuccess,
  GetLangs,
  GetLangsSuccess,
  SetLang,
  SetLangFailure,
  SetLangSuccess,
} from '../languages/lang.actions';
import { LangService } from '../languages/lang.service';
import type { Language } from '../programme/language.model';

/** Timeout for telling the API the new language. */
const API_TIMEOUT = 3000;
/** Timeout for finding the page's address in the new language. */
const ADDRESS_TIMEOUT = 30_000;

@Injectable()
export class LangEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);
  private readonly langService = inject(LangService);
  private readonly loader = inject(LoaderService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  readonly getLangs$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetLangs),
      map(() => GetLangsSuccess(this.langService.getLangs())),
    ),
  );

  readonly setLang$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SetLang),
      switchMap(async () => {
        const language = LangService.getLanguageFromCode(await this.findCode());
        if (!language) return SetLangFailure();
        await this.setLanguage(language);
        this.translate.setFallbackLang(language.code);
        return SetLangSuccess(language);
      }),
    ),
  );

  /**
   * "/de/home" has no known language and ends on the not-found page. Try again there, with the
   * stored language, so that its links work.
   */
  readonly setLangAfterUnknown$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SetLangFailure),
      filter(() => LangService.getCodeFromPath(this.location.path()) !== null),
      switchMap(() => openedPages(this.router).pipe(take(1))),
      map(() => SetLang()),
    ),
  );

  /** Adds the language to the URL without navigating. */
  readonly setLangSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SetLangSuccess),
        tap(({ payload: { code } }) => {
          const address = this.location.path(true);
          const localized = LangService.localize(address, code);
          // The root not-found page has no language.
          if (localized === address || address === '/not-found') return;
          this.location.replaceState(localized, '', this.location.getState());
        }),
      ),
    { dispatch: false },
  );

  /** Tells the API the member's language once per session: it is used for e-mails. */
  readonly tellApi$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SetLangSuccess),
        map(({ payload: { code } }) => code),
        distinctUntilChanged(),
        switchMap((code) =>
          this.store.select(selectMemberToken).pipe(
            filter((token) => !!token),
            switchMap(() => this.authentication.changeLang(code).pipe(catchError(() => EMPTY))),
          ),
        ),
      ),
    { dispatch: false },
  );

  readonly changeLang$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChangeLang),
      withLatestFrom(this.store.select(selectPreview)),
      switchMap(async ([{ payload }, preview]) => {
        const { language, brothers } = payload;
        if (!language || preview) return ChangeLangFailure();
        await this.setLanguage(language);
        return ChangeLangSuccess({ language, brothers });
      }),
    ),
  );

  /** Each language may be another programme on another site: reload the application. */
  readonly changeLangSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChangeLangSuccess),
      tap(() => this.loader.addVoter('language', true)),
      switchMap(({ payload: { language, brothers } }) =>
        this.tellChoice(language).pipe(
          // Lazy-loaded: few visits change the language.
          switchMap(() => import('./url.service')),
          switchMap(({ UrlService }) =>
            this.injector.get(UrlService).getLanguageChangeRedirectionUrl(language, brothers),
          ),
          take(1),
          timeout(ADDRESS_TIMEOUT),
          tap((address) => this.document.location.assign(address)),
          // "Back" while the other language is loading: this page stays.
          switchMap(() => fromEvent(window, 'popstate').pipe(take(1))),
          catchError((error: unknown) => {
            this.errorHandler.handleError(error);
            this.alerts.show(error);
            return of(null);
          }),
          tap(() => this.loader.removeVoter('language')),
          // Restores the language of the current address.
          map(() => SetLang()),
        ),
      ),
    ),
  );

  /** The first source with a code counts, even for an unknown language. */
  private async findCode(): Promise<string | null | undefined> {
    return (
      LangService.getCodeFromPath(this.location.path()) ||
      (await this.storage.getItem<string>('defaultLanguage').catch(() => null)) ||
      this.environment.storedDefaultLangCode
    );
  }

  /** If the API does not answer, the language changes all the same. */
  private tellChoice({ code }: Language): Observable<unknown> {
    return this.store.select(selectMemberToken).pipe(
      take(1),
      switchMap((token) => (token ? this.authentication.changeLang(code) : of(null))),
      timeout(API_TIMEOUT),
      catchError(() => of(null)),
    );
  }

  private async setLanguage({ code }: Language): Promise<void> {
    // If storage fails, the choice is not remembered.
    await this.storage.setItem('defaultLanguage', code).catch(() => null);
  }
}
