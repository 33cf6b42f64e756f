import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router, type Params } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, switchMap } from 'rxjs';
import { selectSelectedLang } from '../navigation/lang.selectors';
import { LangService } from '../navigation/lang.service';
import type { AppState } from './app-state';

/** Asks for one return after a sign-in: they belong to the address that carries them. */
const RETURN_ADDRESSES = ['r', 'reply', 'redirect'];

/** Parameters that mean something on one page alone. */
const OWN_PARAMETERS: readonly (readonly [page: RegExp, parameters: readonly string[]])[] = [
  [/\/partner-search\?/, ['keywords']],
  [/\/partner-catalog/, ['filters', 'page', 'source', 'tags']],
];

/** Puts the selected language in front of every address, so that nobody else needs to think of it. */
@Injectable({ providedIn: 'root' })
export class LocaleService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly store = inject<Store<AppState>>(Store);

  watchForEvents(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        switchMap(({ url }) => {
          // Whatever replaced the current history entry goes on replacing it.
          const replaceUrl = this.router.currentNavigation()?.extras.replaceUrl;
          return this.store.select(selectSelectedLang).pipe(
            filter((language) => language !== null),
            filter(({ code }) => LangService.getCodeFromPath(url.split(/[?#]/)[0]) !== code),
            switchMap(({ code }) => this.open(LangService.localize(url, code), replaceUrl)),
          );
        }),
      )
      .subscribe();
  }

  /** The query of the page that is left, with the new address's own over it. */
  getQueryParamsFromUrl(url: string): Params {
    const carried = [...new URLSearchParams(this.document.location.search)].filter(
      ([name]) => !RETURN_ADDRESSES.includes(name),
    );
    const own = new URLSearchParams(/\?([^#]*)/.exec(url)?.[1]);
    const params = Object.fromEntries([...carried, ...own]);
    for (const [page, names] of OWN_PARAMETERS) {
      if (!page.test(url)) names.forEach((name) => delete params[name]);
    }
    return params;
  }

  private open(address: string, replaceUrl?: boolean): Promise<boolean> {
    const target = this.router.parseUrl(address);
    target.queryParams = this.getQueryParamsFromUrl(address);
    return this.router.navigateByUrl(target, { replaceUrl });
  }
}
