import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, map, type Observable } from 'rxjs';
import { selectSelectedLang } from '../languages/lang.selectors';

/** A path of this site with the language prefix: `{{ '/contact' | asyncLocalePrefix | async }}`. */
@Pipe({ name: 'asyncLocalePrefix' })
export class AsyncLocalePrefixPipe implements PipeTransform {
  private readonly store = inject(Store);

  transform(path: string): Observable<string> {
    return this.store.select(selectSelectedLang).pipe(
      filter((lang) => lang !== null),
      map(({ code }) => `/${code}${path}`),
    );
  }
}
