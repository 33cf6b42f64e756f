/*
 * Finds, stores and applies the language, and answers the language actions of the store. `SetLang`
 * leads through `wantedCode` and `setLanguage` to `SetLangSuccess`, which in turn triggers the
 * rewriting of the address. That last effect must not dispatch: it would emit the same success
 * action again and loop.
 */
import { DOCUMENT, Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { map, switchMap, tap } from 'rxjs';
import { ENVIRONMENT } from '../startup/environment';
import { StorageService } from '../startup/storage.service';
import { GetLangs, GetLangsSuccess, SetLang, SetLangFailure, SetLangSuccess } from './lang.actions';
import { LangService } from './lang.service';
import type { Language } from './language.model';

@Injectable()
export class LangEffect {
  private readonly actions$ = inject(Actions);
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly langService = inject(LangService);
  private readonly location = inject(Location);
  private readonly storage = inject(StorageService);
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
        // A newer `SetLang` makes `switchMap` drop the result of an older one, but what the older
        // one has begun still runs to its end.
        const language = LangService.getLanguageFromCode(await this.wantedCode());
        if (!language) return SetLangFailure();
        // Awaited, so that the fallback language is set before anyone hears of the success.
        await this.setLanguage(language);
        return SetLangSuccess(language);
      }),
    ),
  );

  /** Keeps the address in line with the language, without a navigation. */
  readonly setLangSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SetLangSuccess),
        tap(({ payload: { code } }) => {
          // Includes the fragment, which would otherwise be lost when the address is replaced.
          const address = this.location.path(true);
          const localized = LangService.localize(address, code);
          if (localized === address) return;
          // Passes the entry's state on, because replacing the address alone would clear it, and
          // with it the `place` that `RouterHistoryService` keeps there.
          this.location.replaceState(localized, '', this.location.getState());
        }),
      ),
    { dispatch: false },
  );

  /** Only the first source that gives a code counts, even if nobody speaks that language. */
  private async wantedCode(): Promise<string | undefined> {
    // The path comes first, then the stored choice, then the environment's default. A failed read
    // counts as no stored choice.
    return (
      LangService.getCodeFromPath(this.document.location.pathname) ??
      ((await this.storage.getItem<string>('defaultLanguage').catch(() => null)) ||
        this.environment.storedDefaultLangCode)
    );
  }

  private async setLanguage({ code }: Language): Promise<void> {
    // A browser that refuses to store it forgets the choice, and works all the same.
    await this.storage.setItem('defaultLanguage', code).catch(() => null);
    this.translate.setFallbackLang(code);
  }
}
