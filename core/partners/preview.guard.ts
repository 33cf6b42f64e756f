import type { CanDeactivateFn } from '@angular/router';

/** Partners see the preview of their own page only: navigation away from it is refused. */
export const PreviewGuard: CanDeactivateFn<unknown> = () => false;
