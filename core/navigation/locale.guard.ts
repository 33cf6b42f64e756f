/*
 * Holds a route back until a language is selected, then compares its code with the locale in the
 * route's data. It lets the navigation through either way.
 */
import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import type { AppState } from '../startup/app-state';
import { ChangeLang } from './lang.actions';
import { selectSelectedLang } from './lang.selectors';
import { LangService } from './lang.service';

/** Waits for the language, and changes it to that of the address where they differ. */
export const LocaleGuard: CanActivateFn = ({ data }) => {
  const store = inject<Store<AppState>>(Store);
  const locale: string = data['locale'];
  return store.select(selectSelectedLang).pipe(
    filter((selected) => selected !== null),
    take(1),
    map(({ code }) => {
      // With "fr" selected and "de" in the route, ChangeLang carries the entry of LANG_LIST for
      // "de"; equal codes dispatch nothing.
      if (code !== locale) {
        const language = LangService.getLanguageFromCode(locale);
        store.dispatch(ChangeLang({ language, brothers: [] }));
      }
      return true;
    }),
  );
};
