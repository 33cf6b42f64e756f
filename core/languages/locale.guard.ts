/*
 * A route guard that delays a navigation but does not refuse it.
 */
import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { ChangeLang } from './lang.actions';
import { selectLang } from './lang.selectors';
import { LangService } from './lang.service';

/** Waits for the language check, and switches to the language of the address. */
export const LocaleGuard: CanActivateFn = ({ data }) => {
  const store = inject(Store);
  const locale: string | undefined = data['locale'];
  return store.select(selectLang).pipe(
    filter(({ langChecked }) => langChecked),
    take(1),
    map(({ selectedLang }) => {
      // After a failed first check selectedLang is null, and no change is requested.
      if (locale && selectedLang && selectedLang.code !== locale) {
        const language = LangService.getLanguageFromCode(locale);
        // The language is null if the route's locale is not in LANG_LIST.
        store.dispatch(ChangeLang({ language, brothers: [] }));
      }
      // The page opens without waiting for the change to succeed.
      return true;
    }),
  );
};
