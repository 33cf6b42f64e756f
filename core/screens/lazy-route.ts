import type { CanActivateFn, Data, LoadChildren, Routes } from '@angular/router';

/** Adds a page to a route table whose second route is ":lang". Leaves other tables unchanged. */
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
