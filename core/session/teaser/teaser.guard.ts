import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, map } from 'rxjs';
import { AuthenticationService } from '../authentication.service';
import { isTeaser, selectUser } from '../user.selectors';
import { TemplateService } from '../../screens/template.service';

const MEMBER_AREAS = ['/account', '/cart/', '/quvo-cart', '/quvo-shop', '/vensa'];

/** Members who came through a teaser link are invited to become full members instead. */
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
        // Right after a page load, only the device knows who is there.
        if (!loggedIn || !isTeaser(user ?? stored$.value)) return true;
        registry.openModal('teaserModal', { panelClass: 'teaser_modal' });
        // Whoever has no page yet gets one behind the dialog.
        return router.lastSuccessfulNavigation()
          ? false
          : router.createUrlTree(['/home-connected']);
      }),
    );
};
