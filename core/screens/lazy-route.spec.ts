/*
 * Checks that a lazy page is added under the ":lang" route, and that a table without that route
 * stays as it is. The function returns nothing and changes the table it receives, so each test
 * builds its own.
 */
import type { Routes } from '@angular/router';
import { addLazyLoadingPathToRouting } from './lazy-route';

describe('addLazyLoadingPathToRouting', () => {
  const load = () => [];

  it('adds a page to a tree with ":lang"', () => {
    const routes: Routes = [{ path: '' }, { path: ':lang', children: [{ path: 'home' }] }];
    // Two calls in a row show that pages are appended after the existing children, in the order of
    // the calls.
    addLazyLoadingPathToRouting(routes, 'donation', load, [], { breadcrumb: 'donation' });
    addLazyLoadingPathToRouting(routes, 'map', load, []);
    expect(routes[1].children).toEqual([
      { path: 'home' },
      { path: 'donation', loadChildren: load, canActivate: [], data: { breadcrumb: 'donation' } },
      { path: 'map', loadChildren: load, canActivate: [] },
    ]);
  });

  it('leaves other tables unchanged', () => {
    // The second route decides: its path is 'fr' and not ':lang', so the call does nothing and
    // throws no error.
    const routes: Routes = [{ path: '' }, { path: 'fr', children: [] }];
    addLazyLoadingPathToRouting(routes, 'donation', load, []);
    expect(routes).toEqual([{ path: '' }, { path: 'fr', children: [] }]);
  });
});
