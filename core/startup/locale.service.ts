import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router, type Params } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { combineLatest, filter, map } from 'rxjs';
import { ChangeLangSuccess, SetLangSuccess } from '../languages/lang.actions';
import { LangService } from '../languages/lang.service';
import { isSignInPage } from '../addresses/return-address';

/** Where to go after a sign-in belongs to the one address that says it, and to the form on the way. */
const RETURN_PARAMETERS = ['r', 'reply', 'redirect'];

/** A product's page reports where its visitor comes from. The next page has another way to it. */
const ORIGIN_PARAMETERS = ['previousProductId', 'previousSimilarProductId'];

/** Parameters that mean something on one page alone. */
const PAGE_PARAMETERS: readonly (readonly [page: RegExp, parameters: readonly string[]])[] = [
  [/\/partner-search\?/, ['keywords']],
  [/\/partner-catalog/, ['filters', 'page', 'source', 'tags']],
];

/** Puts the selected language in front of every address, so that nobody else needs to think of it. */
@Injectable({ providedIn: 'root' })
export class LocaleService {
  private readonly actions$ = inject(Actions);
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);

  watchForEvents(): void {
    const navigation$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationStart),
      // What was to replace the current entry of the history, or to stay with the new one, still does
      // so under its new address.
      map(({ url }) => {
        const { replaceUrl, state } = this.router.currentNavigation()?.extras ?? {};
        return { url, extras: { replaceUrl, state } };
      }),
    );
    const language$ = this.actions$.pipe(
      ofType(SetLangSuccess, ChangeLangSuccess),
      // A change leaves the page: until then it stays as it is.
      map((action) => (action.type === SetLangSuccess.type ? action.payload.code : null)),
    );
    combineLatest([navigation$, language$]).subscribe(([{ url, extras }, code]) => {
      if (!code || LangService.getCodeFromPath(url) === code) return;
      // A redirect has led there from `url`: the page of unknown addresses belongs to no language.
      if (!this.router.currentNavigation() && this.router.url === '/not-found') return;
      const target = this.router.parseUrl(LangService.localize(url, code));
      target.queryParams = this.getQueryParamsFromUrl(url);
      this.router.navigateByUrl(target, extras);
    });
  }

  /** The query of the page that is left, with the new address's own over it. */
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
