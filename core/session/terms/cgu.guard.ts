/*
 * Opens a route if the programme has no terms or the API confirms that the member's are up to
 * date. Without the `cgu` module, no verify request is made. Only an explicit `false` leads to
 * `/accept-cgu`; an error becomes `{}`, which blocks the route without a redirect.
 */
import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { catchError, map, of, switchMap } from 'rxjs';
import { CguService, type CguStatus } from './cgu.service';
import { ModulesService } from '../../programme/modules.service';

/** Redirects members who have new terms of use to accept. */
export const CguGuard: CanActivateFn = () => {
  // Injected here because `inject` would throw in the later callbacks of the pipe.
  const router = inject(Router);
  const terms = inject(CguService);
  return inject(ModulesService)
    .checkModulesEnabled(['cgu'])
    .pipe(
      switchMap((hasTerms) => (hasTerms ? terms.checkCgu() : of({ isUpToDate: true }))),
      catchError(() => of<CguStatus>({})),
      map(({ isUpToDate }) =>
        isUpToDate === false ? router.createUrlTree(['/accept-cgu']) : isUpToDate === true,
      ),
    );
};
