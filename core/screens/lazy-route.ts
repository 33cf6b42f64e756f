import type { CanActivateFn, Data, LoadChildren, Routes } from '@angular/router';

/**
 * Adds a page to the tree of a client whose second route is ":lang", one tree for all languages.
 * Other route tables stay as they are.
 */
export function addLazyLoadingPathToRouting(
  routes: Routes,
  path: string,
  loadedChildren: LoadChildren,
  canActivate: CanActivateFn[],
  data: Data = {},
): void {
  const [, parent] = routes;
  if (parent?.path !== ':lang') return;
  const route = { path, loadChildren: loadedChildren, canActivate };
  parent.children = [
    ...(parent.children ?? []),
    Object.keys(data).length ? { ...route, data } : route,
  ];
}
