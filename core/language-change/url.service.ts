import { DOCUMENT, Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router, type Params } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  of,
  switchMap,
  type Observable,
} from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { CategoryService, type CategoryConversion } from '../partners/category.service';
import { selectUser } from '../session/user.selectors';
import { titleSlug } from '../texts/text';
import { pathSegment } from '../api/path-segment';
import { isAbsoluteUrl } from '../addresses/address';
import type { BrotherProgramme } from '../programme/brother-programme.model';
import type { Language } from '../programme/language.model';
import { TemplateService } from '../screens/template.service';

/** Pages with a category id in their address. Each programme has its own ids. */
const CATEGORY_PAGES = ['category', 'partnerList', 'partnerDetail', 'partnerCatalog'];

/** Address parts of the target language. */
interface Target {
  /** Site and language, such as "https://site.example/nl" */
  base: string;
  /** Sign-in link to the other site, if the member needs one. */
  signIn: string | null;
}

/** Finds the current page's address in another language, possibly on another site. */
@Injectable({ providedIn: 'root' })
export class UrlService {
  private readonly categories = inject(CategoryService);
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly nativeShell = inject(NativeShellService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  /** Does not complete: follows the page and the session. */
  getLanguageChangeRedirectionUrl(
    targetLanguage: Language,
    brothers?: readonly BrotherProgramme[] | null,
  ): Observable<string> {
    return combineLatest([this.templates.currentTemplateKey$, this.getMember()]).pipe(
      switchMap(([key, member]) => {
        const { code } = targetLanguage;
        const site = this.findSite(code, brothers ?? []);
        const base = `${site}/${code}`;
        const signIn =
          member && site !== this.document.location.origin
            ? `${base}/autologin/${pathSegment(member.jwt)}/${pathSegment(member.id)}`
            : null;
        const params = this.readParams();
        const categoryId = Number(params['categoryId']);
        if (!key || !CATEGORY_PAGES.includes(key) || !categoryId) {
          return of(signIn ?? base + this.getPageOfLanguage());
        }
        return this.categories
          .convertCategory(categoryId, code)
          .pipe(map((category) => categoryPage(key, params, category, { base, signIn })));
      }),
    );
  }

  /** The signed-in member, or null. Waits for the member's record. */
  private getMember(): Observable<{ jwt: string; id: number } | null> {
    return this.store.select(selectUser).pipe(
      filter(({ loggedIn, user }) => !loggedIn || !!user),
      map(({ loggedIn, jwt, user }) =>
        loggedIn && jwt && user && user.id !== null ? { jwt, id: user.id } : null,
      ),
      distinctUntilChanged((one, other) => one?.jwt === other?.jwt && one?.id === other?.id),
    );
  }

  /** The phone app has no other sites. */
  private findSite(code: string, brothers: readonly BrotherProgramme[]): string {
    if (this.nativeShell.isNativeApp()) return '';
    const brother = brothers.find(
      ({ lang, base_url }) => lang.lang_code === code && isAbsoluteUrl(base_url),
    );
    const { origin, protocol } = this.document.location;
    if (!brother) return origin;
    const site = brother.base_url.replace(/\/$/, '');
    // The address contains the member's token: never send it unencrypted.
    return protocol === 'https:' ? site.replace(/^http:/i, 'https:') : site;
  }

  /** Path and query after the language segment. The home's query is dropped. */
  private getPageOfLanguage(): string {
    const [, page, query] = /^\/?[^/?]*([^?]*)(.*)$/.exec(this.location.path()) ?? [];
    return page ? page + query : '';
  }

  /** Parameters of all active routes */
  private readParams(): Params {
    let route = this.router.routerState.snapshot.root;
    const params = { ...route.params };
    while (route.firstChild) {
      route = route.firstChild;
      Object.assign(params, route.params);
    }
    return params;
  }
}

/** The category's page in the new programme, or the sign-in link that leads there. */
function categoryPage(
  key: string,
  { partnersListId, partnersListSlug, slug }: Params,
  category: CategoryConversion,
  { base, signIn }: Target,
): string {
  const id = String(category.id);
  const list = partnersListId ? `/selection/${pathSegment(partnersListId)}` : '';
  const after = (state: string, data: Record<string, string>) =>
    `${signIn}?${new URLSearchParams({ state, ...data })}`;

  if (key === 'partnerDetail') {
    return signIn
      ? after('partner', { partner_slug: slug })
      : `${base}/partner-catalog/category/${id}${list}/partner-detail/${pathSegment(slug)}`;
  }
  if (key === 'partnerCatalog') {
    const listId = Number(partnersListId);
    return signIn
      ? after('catalog', {
          'catalog.categoryId': id,
          ...(listId ? { 'catalog.partnersListId': String(listId) } : null),
        })
      : `${base}/partner-catalog/category/${id}${list}`;
  }

  const categorySlug = readSlug(category);
  const page = `${base}/my-deals/categories/${id}/${categorySlug}`;
  if (key === 'category') {
    return signIn
      ? after('categories.detail', {
          'categories.detail_categorySlug': categorySlug,
          'categories.detail_id': id,
        })
      : page;
  }
  return signIn
    ? after('categories.selection', {
        'categories.selection_categorySlug': categorySlug,
        'categories.selection_partnersListSlug': partnersListSlug,
        'categories.selection_selectionId': String(Number(partnersListId)),
        'categories.selection_categoryId': id,
      })
    : `${page}${list}/${pathSegment(partnersListSlug)}`;
}

function readSlug({ text }: CategoryConversion): string {
  const { title_category } = JSON.parse(JSON.parse(text)) as { title_category: string };
  return titleSlug(title_category);
}
