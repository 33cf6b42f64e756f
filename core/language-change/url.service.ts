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

/** Pages whose address names a category. Each programme numbers its categories on its own. */
const CATEGORY_PAGES = ['category', 'partnerList', 'partnerDetail', 'partnerCatalog'];

/** Where a language change leads to. */
interface Target {
  /** Site and language, such as "https://site.example/nl". */
  base: string;
  /** The address that signs the member in there, when that is needed. */
  signIn: string | null;
}

/** Finds the address of the same page in another language, which may be on another site. */
@Injectable({ providedIn: 'root' })
export class UrlService {
  private readonly categories = inject(CategoryService);
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly nativeShell = inject(NativeShellService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  /** Follows the page and the session for as long as somebody listens. */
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

  /** The signed-in member, or null. Right after a sign-in the record is still on its way. */
  private getMember(): Observable<{ jwt: string; id: number } | null> {
    return this.store.select(selectUser).pipe(
      filter(({ loggedIn, user }) => !loggedIn || !!user),
      map(({ loggedIn, jwt, user }) =>
        loggedIn && jwt && user && user.id !== null ? { jwt, id: user.id } : null,
      ),
      distinctUntilChanged((one, other) => one?.jwt === other?.jwt && one?.id === other?.id),
    );
  }

  /** In the phone shell every address is one of the application itself. */
  private findSite(code: string, brothers: readonly BrotherProgramme[]): string {
    if (this.nativeShell.isNativeApp()) return '';
    const brother = brothers.find(
      ({ lang, base_url }) => lang.lang_code === code && isAbsoluteUrl(base_url),
    );
    const { origin, protocol } = this.document.location;
    if (!brother) return origin;
    const site = brother.base_url.replace(/\/$/, '');
    // The member's token goes with them: never in the clear from a page that came encrypted.
    return protocol === 'https:' ? site.replace(/^http:/i, 'https:') : site;
  }

  /** What follows the language in the current address. The query of a language's home is not kept. */
  private getPageOfLanguage(): string {
    const [, page, query] = /^\/?[^/?]*([^?]*)(.*)$/.exec(this.location.path()) ?? [];
    return page ? page + query : '';
  }

  /** The parameters of the page on display and of every level above it. */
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

/** The page of a category in its new programme, or the sign-in that leads there. */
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
