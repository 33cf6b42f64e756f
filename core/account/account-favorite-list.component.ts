/*
 * Loads the member's favourite partners and turns them into thumbnails for a page record.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { map, of } from 'rxjs';
import { FavoritePartnerService } from '../partners/favourites/favorite-partner.service';
import { PartnerService } from '../partners/partner.service';
import type { Pagination } from '../partners/tiles/pagination.model';
import { pageRecord } from '../screens/page-record';

/** The member's favourite partners. A removed one stays in the list until the page opens again. */
@Component({
  selector: 'core-favorite-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountFavoriteListComponent {
  private readonly partners = inject(FavoritePartnerService);

  protected readonly pagination: Pagination = { offset: 0, limit: 20 };
  /**
   * The address emits null once and completes, so no later change of it comes from here.
   */
  protected readonly favorites = pageRecord({
    address$: of(null),
    // map calls the static method without its class, so that method must not rely on `this`.
    load: () =>
      this.partners
        .fetchUserFavorites()
        .pipe(map((partners) => partners.map(PartnerService.transformPartnerToPartnerThumbnail))),
  });
}
