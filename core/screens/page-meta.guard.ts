/*
 * Writes the document title, the description and the Open Graph tags of the page being opened. The
 * guard passes the route's texts to `update`, which waits for the programme's setting, resolves
 * both texts and hands them to the setters. The title and the heading are kept as state of the
 * shared service and joined in `writeTitle`, so either may arrive first.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';
import type { CanActivateFn } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, of, switchMap, take, type Observable } from 'rxjs';
import type { ProgramDefinition } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { reportedAddress } from '../addresses/reported-address';
import type { RouteData } from './route-data.model';

/**
 * Writes the title and the meta tags from the programme's SEO settings. Without settings, those of
 * index.html stay.
 */
@Injectable({ providedIn: 'root' })
export class PageMetaService {
  private readonly settings = inject(SettingsService);
  private readonly meta = inject(Meta);
  private readonly title = inject(Title);
  private readonly translate = inject(TranslateService);

  /**
   * Read once, before the service writes anything. A later read would return a title that the
   * service itself had set.
   */
  private readonly defaultTitle = inject(DOCUMENT).title;
  /**
   * Uses `meta`, so it must stay below that field: initialisers run in order. Undefined if the
   * document has no such tag.
   */
  private readonly defaultDescription = this.meta.getTag('name="description"')?.content;

  /**
   * The full title without the heading. Each new heading is joined to this value, so headings do
   * not pile up.
   */
  private siteTitle = this.defaultTitle;
  private heading = '';

  update(url: string, { title, description, override }: NonNullable<RouteData['meta']>): void {
    // Without SEO settings, the empty array emits nothing and the subscriber never runs.
    // `combineLatest` waits for both texts, so the title and the description are written together.
    this.settings
      .getSettingOnce()
      .pipe(
        switchMap(({ definition: { seo } }) =>
          seo ? combineLatest([this.resolve(title, seo), this.resolve(description, seo)]) : [],
        ),
      )
      .subscribe(([pageTitle, pageDescription]) => {
        this.setTitle(pageTitle, override);
        this.setDescription(pageDescription);
        // Adds a leading slash, merges repeated ones and cuts the last: `//fr//home/` becomes
        // `/fr/home`. The pattern `(.)` needs a character before the final slash, so that `/`
        // alone survives.
        const address = `/${reportedAddress(url)}`.replace(/\/+/g, '/').replace(/(.)\/$/, '$1');
        this.meta.updateTag({ property: 'og:url', content: address });
      });
  }

  /** Adds the site's name, unless `override` is set. */
  setTitle(title: string | undefined, override = false): void {
    // An empty title falls back like a missing one. With the default `Site`, the title `Own` gives
    // `Own | Site`, or just `Own` with `override`.
    const ownTitle = title || this.defaultTitle;
    const fullTitle = override ? ownTitle : `${ownTitle} | ${this.defaultTitle}`;
    this.siteTitle = fullTitle;
    this.writeTitle();
    this.meta.updateTag({ property: 'og:title', content: fullTitle });
  }

  /** Falls back to the site's description. */
  setDescription(text: string | undefined): void {
    const content = text || this.defaultDescription;
    // With neither a text nor a default, the tags stay as they are.
    if (!content) return;
    this.meta.updateTag({ name: 'description', content });
    this.meta.updateTag({ property: 'og:description', content });
  }

  /** Adds the page's heading to the document title. "og:title" keeps the programme's title. */
  setHeading(heading: string): void {
    this.heading = heading;
    this.writeTitle();
  }

  private writeTitle(): void {
    const { heading, siteTitle } = this;
    // Avoids a doubled name. The heading `Deals` leaves `Deals | Site` unchanged, while
    // `Questions` gives `Questions | Deals | Site`.
    const isNamed = !heading || siteTitle.startsWith(heading);
    this.title.setTitle(isNamed ? siteTitle : `${heading} | ${siteTitle}`);
  }

  /**
   * Two fixed keys stand for the programme's SEO texts, and an empty `title` gives way to
   * `generic_title`. Other keys are translated.
   */
  private resolve(
    key: string,
    { title, generic_title, description }: NonNullable<ProgramDefinition['seo']>,
  ): Observable<string | undefined> {
    if (key === 'ZELBO.meta.title') return of(title || generic_title);
    if (key === 'ZELBO.meta.description') return of(description);
    return this.translate.get(key).pipe(take(1));
  }
}

/** Always allows the navigation. Writes the tags when their texts have loaded. */
export const PageMetaGuard: CanActivateFn = ({ data }, { url }) => {
  const { meta }: RouteData = data;
  // A route without `meta` leaves the head as the previous page wrote it.
  if (meta) inject(PageMetaService).update(url, meta);
  return true;
};
