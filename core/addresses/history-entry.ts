import { Location } from '@angular/common';
import { inject } from '@angular/core';

/**
 * What a page keeps in its entry of the browser history: it is there again after "Back" and after a reload, but not
 * on a new visit.
 */
export function injectHistoryEntry<Kept extends object>() {
  const location = inject(Location);
  const read = () => (location.getState() ?? {}) as Partial<Kept>;
  return {
    read,
    save: (change: Partial<Kept>) =>
      location.replaceState(location.path(true), '', { ...read(), ...change }),
  };
}
