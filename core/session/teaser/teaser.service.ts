/*
 * Reads teaser links from the API and opens the page that they point to. tokenRedirection fetches
 * the target's data, asks whether the programme has a catalogue, and lets addressOf build router
 * segments from both. A missing part stays undefined on the way, and open then falls back to the
 * start page. getUser is separate: it gives the token and user for the sign-in.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { defer, map, type Observable, of, switchMap, tap } from 'rxjs';
import { ModulesService } from '../../programme/modules.service';
import { titleSlug } from '../../texts/text';
import { asOptional, asRecord, asText } from '../../api/answer-readers';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi } from '../../api/programme-api';
import { asMember } from '../member-reader';
import type { AuthenticatedUser } from '../user.model';

/** Without a `user`, the link is not valid. */
export interface TeaserMember {
  token: string;
  user?: AuthenticatedUser;
}

/** Data of the link's target. The fields depend on its type. */
export interface TeaserPage {
  partner?: { slug?: string };
  categoryId?: string | number;
  categoryTitle?: string;
  selectionId?: string | number;
  selectionTitle?: string;
}

const asPage = asOptional(asRecord<TeaserPage>());
/**
 * Only the partner answer wraps its data in content; the selection and category answers are the
 * page itself.
 */
const asPartnerPage = asOptional(asRecord<{ content?: TeaserPage }>({ content: asRecord() }));

@Injectable({ providedIn: 'root' })
export class TeaserService {
  private readonly api = inject(ProgrammeApi);
  private readonly modules = inject(ModulesService);
  private readonly router = inject(Router);

  getUser(token: string): Observable<TeaserMember> {
    const asTeaser = asRecord<TeaserMember>({ token: asText, user: asMember });
    // defer runs pathSegment on subscription, so an error it throws reaches the subscriber through
    // the stream.
    return defer(() => this.api.get(`/:apiKey/teaser/${pathSegment(token)}`, asTeaser));
  }

  getPartner(token: string): Observable<TeaserPage> {
    const body = { token, teaser: true };
    return this.api
      .post('/:apiKey/partner/check_preview_token', body, asPartnerPage)
      .pipe(map((answer) => answer?.content ?? {}));
  }

  getSelection(token: string): Observable<TeaserPage> {
    return this.getPage('selection', token);
  }

  getCategory(token: string): Observable<TeaserPage> {
    return this.getPage('category', token);
  }

  /** Other targets need no data. */
  getRedirectData(token: string, target: string): Observable<TeaserPage> {
    if (target === 'partner') return this.getPartner(token);
    if (target === 'selection') return this.getSelection(token);
    if (target === 'category') return this.getCategory(token);
    return of({});
  }

  /**
   * Emits the page when the navigation has started, without waiting for its end.
   */
  tokenRedirection(token: string, target: string): Observable<TeaserPage> {
    return this.getRedirectData(token, target).pipe(
      switchMap((page) =>
        this.modules.checkModulesEnabled(['catalog']).pipe(
          tap((hasCatalog) => this.open(target, page, hasCatalog)),
          map(() => page),
        ),
      ),
    );
  }

  private getPage(kind: 'selection' | 'category', token: string): Observable<TeaserPage> {
    return defer(() =>
      this.api.get(`/:apiKey/teaser/${kind}/check_preview_token/${pathSegment(token)}`, asPage),
    ).pipe(map((page) => page ?? {}));
  }

  private open(target: string, page: TeaserPage, hasCatalog: boolean): void {
    let address = addressOf(target, page, hasCatalog);
    // One undefined segment is enough. Without a catalogue, an empty category answer gives
    // ['/my-deals', 'categories', undefined, undefined], so the start page opens instead.
    if (address.includes(undefined)) {
      console.error(`A teaser link lacks the data of its page "${target}".`);
      address = ['/'];
    }
    // The link works once, and must not stay in the history.
    void this.router.navigate(address, { replaceUrl: true });
  }
}

/** Router segments. Undefined if the answer lacks the data. */
function addressOf(
  target: string,
  { partner, categoryId, categoryTitle, selectionId, selectionTitle }: TeaserPage,
  hasCatalog: boolean,
): unknown[] {
  // Lets undefined through instead of making a slug of it, so that open can notice the gap.
  const slug = (title: string | undefined) => title && titleSlug(title);
  // Built for every target, but its gaps only count where it is returned: a partner page needs no
  // category.
  const deals = ['/my-deals', 'categories', categoryId, slug(categoryTitle)];
  switch (target) {
    case 'partner':
      return ['/partner-detail', partner?.slug];
    case 'selection':
      return [...deals, 'selection', selectionId, slug(selectionTitle)];
    case 'category':
      // The catalogue address leaves out the title, so there a category without one still opens.
      return hasCatalog ? ['/partner-catalog', 'category', categoryId] : deals;
    case 'home':
      return ['/'];
    default:
      // The target itself is the path: 'store-locator' opens '/store-locator'.
      return ['/', target];
  }
}
