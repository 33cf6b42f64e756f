import type { Routes } from '@angular/router';
import { page } from '@core/navigation/page-route';
import { dutchRoutes } from './dutch.routes';
import { frenchRoutes } from './french.routes';

const meta = {
  override: true,
  title: 'ZELBO.meta.title',
  description: 'ZELBO.meta.description',
};

/** Every address of the site. All but the choice of a language live under that language. */
export const routes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: { meta },
    loadComponent: () =>
      import('../pages/language-selection/language-selection.component').then(
        (screen) => screen.LanguageSelectionComponent,
      ),
  },
  page('notFound', { path: 'not-found', data: { meta } }),
  { path: 'fr', data: { locale: 'fr', meta }, children: frenchRoutes },
  { path: 'nl', data: { locale: 'nl', meta }, children: dutchRoutes },
  { path: '**', redirectTo: 'not-found' },
];
