import type { Route, Routes } from '@angular/router';
import { LocaleGuard } from '@core/languages/locale.guard';
import { PageMetaGuard } from '@core/screens/page-meta.guard';
import { page } from '@core/screens/page-route';
import { languageRoutes } from './language.routes';
import { ownPages } from './own-pages';
import type { SiteLanguage } from './site-language';

const meta = {
  override: true,
  title: 'ZELBO.meta.title',
  description: 'ZELBO.meta.description',
};

const inLanguage = (language: SiteLanguage): Route => ({
  path: language,
  canActivate: [LocaleGuard, PageMetaGuard],
  data: { locale: language, meta },
  children: languageRoutes(language),
});

/** All routes. Only the language choice and the root not-found page have no language. */
export const routes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    canActivate: [PageMetaGuard],
    data: { meta },
    loadComponent: ownPages.languageSelection,
  },
  // LocaleGuard waits for the language check: before it, unknown addresses would get a language
  // prefix.
  page('notFound', {
    path: 'not-found',
    canActivate: [LocaleGuard, PageMetaGuard],
    data: { meta },
  }),
  inLanguage('fr'),
  inLanguage('nl'),
  { path: '**', redirectTo: 'not-found' },
];
