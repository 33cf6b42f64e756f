import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, defer, finalize, map, take, tap, type Observable } from 'rxjs';
import { PageMetaService } from '../screens/page-meta.guard';

export interface PageMeta {
  title: string;
  description: string;
}

/** Search engines cut longer descriptions. */
const DESCRIPTION_LENGTH = 160;

/** Sets title and description of pages whose title depends on their content. */
@Injectable({ providedIn: 'root' })
export class SeoService {
  private readonly pageMeta = inject(PageMetaService);
  private readonly translate = inject(TranslateService);

  /** False while the texts are loading */
  readonly available$ = new BehaviorSubject(true);

  /** Texts of the catalogue for a type of page, set on subscription. */
  setSeo(type: string, parameters: Record<string, unknown> = {}): Observable<PageMeta> {
    const keys = [`meta.title.${type}`, `meta.description.${type}`];
    return defer(() => {
      this.available$.next(false);
      return this.translate.get(keys, parameters);
    }).pipe(
      take(1),
      map((texts: Record<string, string>) => ({
        title: texts[keys[0]],
        description: texts[keys[1]],
      })),
      tap(({ title, description }) => this.write(title, description)),
      finalize(() => this.available$.next(true)),
    );
  }

  setSeoPage(title: string, html?: string): void {
    this.write(title, this.getMetaDescription(html));
  }

  /** The beginning of a text, without its markup. */
  getMetaDescription(html = ''): string {
    const { textContent } = new DOMParser().parseFromString(html, 'text/html').body;
    return (textContent || html)
      .replace(/<[^>]*>?|&(nbsp|zwnj|raquo|laquo|gt);/g, '')
      .trim()
      .slice(0, DESCRIPTION_LENGTH);
  }

  private write(title: string, description: string): void {
    this.pageMeta.setDescription(description);
    this.pageMeta.setTitle(title);
  }
}
