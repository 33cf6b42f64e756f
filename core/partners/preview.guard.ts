import type { CanDeactivateFn } from '@angular/router';

/** Whoever prepares a partner's page sees that page alone: no link of it leads away. */
export const PreviewGuard: CanDeactivateFn<unknown> = () => false;
