import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router, type Params } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { combineLatest, filter, map } from 'rxjs';
import { ChangeLangSuccess, SetLangSuccess } from '../languages/lang.actions';
import { LangService } from '../languages/lang.service';
import { isSignInPage } from '../addresses/return-address';

/** Return addresses: dropped from the query, except on the sign-in page. */
const RETURN_PARAMETERS = ['r', 'reply', 'redirect'];

/** Origin of a product page: not valid for the next page. */
const ORIGIN_PARAMETERS = ['previousProductId', 'previousSimilarProductId'];

/** Parameters that only these pages keep. */
const PAGE_PARAMETERS: readonly (readonly [page: RegExp, parameters: readonly string[]])[] = [
  [/\/partner-search\?/, ['keywords']],
  [/\/partner-catalog/, ['filters', 'page', 'source', 'tags']],
];

/** Adds the selected language to every address, so that links need not name it. */
@Injectable({ providedIn: 'root' })
export class LocaleService {
  private readonly actions$ = inject(Actions);
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);

  watchForEvents(): void {
    const navigation$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationStart),
      // Keeps `replaceUrl` and `state` of the original navigation.
      map(({ url }) => {
        const { replaceUrl, state } = this.router.currentNavigation()?.extras ?? {};
        return { url, extras: { replaceUrl, state } };
      }),
    );
    const language$ = this.actions$.pipe(
      ofType(SetLangSuccess, ChangeLangSuccess),
      // Null during a language change: the page is about to reload.
      map((action) => (action.type === SetLangSuccess.type ? action.payload.code : null)),
    );
    combineLatest([navigation$, language$]).subscribe(([{ url, extras }, code]) => {
      if (!code || LangService.getCodeFromPath(url) === code) return;
      // Redirected there from `url`: the root not-found page has no language.
      if (!this.router.currentNavigation() && this.router.url === '/not-found') return;
      const target = this.router.parseUrl(LangService.localize(url, code));
      target.queryParams = this.getQueryParamsFromUrl(url);
      this.router.navigateByUrl(target, extras);
    });
  }

  /** The current query, overridden by that of the new address. */
  getQueryParamsFromUrl(url: string): Params {
    const carried = [...new URLSearchParams(this.document.location.search)].filter(
      ([name]) =>
        !ORIGIN_PARAMETERS.includes(name) &&
        (isSignInPage(url) || !RETURN_PARAMETERS.includes(name)),
    );
    const own = new URLSearchParams(/\?([^#]*)/.exec(url)?.[1]);
    const params = Object.fromEntries([...carried, ...own]);
    for (const [page, names] of PAGE_PARAMETERS) {
      if (!page.test(url)) names.forEach((name) => delete params[name]);
    }
    return params;
  }
}
