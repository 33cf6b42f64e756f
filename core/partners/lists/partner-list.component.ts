/*
 * Turns the route parameters into one titled list of partners and publishes it. The address is a
 * pair of a numeric list id and a selection type, and `load` picks the source from it. An id goes
 * to `PartnersListService`, whatever the type says; without an id, the type decides between the
 * offers that expire soon and the known selections. `publish` then hands the list to the
 * `partnersList$` subject of the same service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { distinctUntilChanged, EMPTY, map, of, type Observable } from 'rxjs';
import { wholeNumber } from '../../addresses/whole-number';
import { pageRecord } from '../../screens/page-record';
import { PartnerService, type SelectionType } from '../partner.service';
import { PartnersListService, type DisplayedList } from '../partners-list.service';
import type { Pagination } from '../tiles/pagination.model';
import { listOwner } from './list-owner';

const SELECTIONS: readonly SelectionType[] = ['month', 'other', 'teasing_unconnected'];

const LAST_MINUTE = 'offers-last-minute';
const LAST_MINUTE_PAGING = { offset: 0, limit: 48 };

/** The partners of one list: of a category, of an event or of a selection. */
@Component({
  selector: 'core-partner-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerListComponent {
  private readonly partners = inject(PartnerService);
  private readonly partnersLists = inject(PartnersListService);
  private readonly route = inject(ActivatedRoute);
  private readonly translate = inject(TranslateService);

  protected readonly pagination: Pagination = { offset: 0, limit: 24 };

  /** The results of the store locator, which clients load with `DefaultStoreLocatorListComponent` */
  protected readonly isStoreLocatorList = this.route.snapshot.paramMap.has('storeLocator');

  /** For the banner and the breadcrumb. The list does not wait for it. */
  protected readonly owner = listOwner(EMPTY);

  /**
   * `map` builds a new array for each emission, so the pairs are compared as text: id 12 without a
   * type gives "12,", and `month` without an id gives ",month". Compared by reference, equal
   * parameters would count as a new address.
   */
  protected readonly list = pageRecord<readonly [id: number | null, type: string], DisplayedList>({
    address$: this.route.paramMap.pipe(
      map(
        (params) =>
          [wholeNumber(params.get('partnersListId')), params.get('selectionType') ?? ''] as const,
      ),
      distinctUntilChanged((one, other) => String(one) === String(other)),
    ),
    load: ([id, type]) => {
      // Completes without a value, so no request for a list starts here.
      if (this.isStoreLocatorList) return EMPTY;
      return id === null ? this.getSelection(type) : this.partnersLists.getPartnersList(id);
    },
    publish: (list) => this.partnersLists.partnersList$.next(list),
  });

  private getSelection(type: string): Observable<DisplayedList | null> {
    if (type === LAST_MINUTE) {
      return this.partners.getPartnersOffersSoonExpired(LAST_MINUTE_PAGING).pipe(
        map((partners) => ({
          title: String(this.translate.instant('ZELBO.selection.offers-last-minute.title')),
          partners,
        })),
      );
    }
    // `find` narrows the route text to a `SelectionType`. A type outside the array gives null
    // without a request.
    const known = SELECTIONS.find((selection) => selection === type);
    if (!known) return of(null);
    return this.partners
      .getSelections(known)
      .pipe(map((selection) => ({ title: selection.title ?? '', partners: selection.partners })));
  }
}
