import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, map } from 'rxjs';
import { AuthenticationService } from '../authentication.service';
import { isTeaser, selectUser } from '../user.selectors';
import { TemplateService } from '../../screens/template.service';

const MEMBER_AREAS = ['/account', '/cart/', '/quvo-cart', '/quvo-shop', '/vensa'];

/** Opens the sign-in dialog instead of pages that teaser members cannot use. */
export const TeaserGuard: CanActivateFn = (_, { url }) => {
  if (!MEMBER_AREAS.some((area) => url.includes(area))) return true;
  const registry = inject(TemplateService);
  const router = inject(Router);
  const stored$ = inject(AuthenticationService).user$;
  return inject(Store)
    .select(selectUser)
    .pipe(
      first(({ loginChecked }) => loginChecked),
      map(({ loggedIn, user }) => {
        // After a page load, the user may only be in storage.
        if (!loggedIn || !isTeaser(user ?? stored$.value)) return true;
        registry.openModal('teaserModal', { panelClass: 'teaser_modal' });
        // Without a current page, the home is shown behind the dialog.
        return router.lastSuccessfulNavigation()
          ? false
          : router.createUrlTree(['/home-connected']);
      }),
    );
};
