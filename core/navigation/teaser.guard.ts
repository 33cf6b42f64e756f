/*
 * Decides once per navigation, from the first teaser flag the store gives, whether a member area
 * may be opened. A refusal also opens a dialog.
 */
import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { map, take } from 'rxjs';
import { selectUserTeaser } from '../session/user.selectors';
import type { AppState } from '../startup/app-state';
import { TemplateService } from './template.service';

const MEMBER_AREAS = ['/account', '/cart/', '/quvo-cart', '/quvo-shop', '/vensa'];

/** Members who came through a teaser link are invited to become full members instead. */
export const TeaserGuard: CanActivateFn = (_, { url }) => {
  const registry = inject(TemplateService);
  return inject<Store<AppState>>(Store)
    .select(selectUserTeaser)
    .pipe(
      take(1),
      map((isTeaser) => {
        // The area may stand anywhere in the address, so a language segment in front does no harm:
        // "/de/account" contains "/account" and is closed to a teaser member.
        const isClosed = isTeaser && MEMBER_AREAS.some((area) => url.includes(area));
        if (isClosed) registry.openModal('teaserModal', { panelClass: 'teaser_modal' });
        return !isClosed;
      }),
    );
};
