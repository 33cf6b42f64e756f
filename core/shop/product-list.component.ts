import { ChangeDetectionStrategy, Component, computed, ErrorHandler, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import {
  catchError,
  combineLatest,
  EMPTY,
  map,
  of,
  startWith,
  switchMap,
  type Observable,
} from 'rxjs';
import { TrackingService } from '../consent/tracking.service';
import { ResponsiveService } from '../device/responsive.service';
import { TrackingTags } from '../events/tracking.model';
import { pageRecord } from '../screens/page-record';
import type { ShopElement } from './place-search-bar.component';
import { ShopSearchService } from './shop-search.service';
import type { Family, FoundProduct } from './shop.model';

/** A family with its content. In the overview, missing lists are still loading. */
export interface ListedFamily extends Family {
  /** Missing on the family's own page if they could not be fetched */
  children?: readonly Family[];
  products?: readonly FoundProduct[];
}

/**
 * The family in the URL with all its content, or an overview of all families. If the programme has a single
 * family, the overview shows that one.
 */
@Component({
  selector: 'core-product-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductListComponent {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly responsive = inject(ResponsiveService);
  private readonly route = inject(ActivatedRoute);
  private readonly search = inject(ShopSearchService);
  private readonly tracking = inject(TrackingService);

  protected readonly page = pageRecord({
    address$: this.route.params.pipe(map(({ familyId }) => Number(familyId) || null)),
    load: (familyId) => this.findFamilies(familyId),
  });
  protected readonly families = computed(() => this.page.record() ?? []);
  protected readonly currentFamily = computed(() =>
    this.families().length === 1 ? this.families()[0] : null,
  );

  protected readonly products = pageRecord({
    address$: toObservable(this.currentFamily),
    load: (family) =>
      family
        ? this.search.searchForProducts({ familyIds: [family.id], expiration: this.expiration() })
        : EMPTY,
  });

  /** For the search bar */
  protected readonly familiesAndProducts = computed((): readonly ShopElement[] => {
    const products = this.products.record();
    if (!products) return [];
    return [
      ...(this.currentFamily()?.children ?? []),
      ...products.map(({ id, title, slug }) => ({ id, name: title, slug, product: true })),
    ];
  });

  private findFamilies(familyId: number | null): Observable<readonly ListedFamily[]> {
    return this.search
      .searchForFamilies({ ids: [familyId], expiration: this.expiration() })
      .pipe(
        switchMap((found) =>
          found.length === 1
            ? this.loadFamily(found[0])
            : this.loadOverview(found, familyId === null),
        ),
      );
  }

  private loadFamily(family: Family): Observable<ListedFamily[]> {
    this.search.currentFamily$.next(family);
    this.tracking.track({
      tagId: TrackingTags.Shop_4,
      kValue: family.id,
      value: { Content_ArticleFamily: family.id },
    });
    return this.childrenOf(family).pipe(
      this.orIfFailed(undefined),
      map((children) => [{ ...family, children }]),
    );
  }

  private loadOverview(found: Family[], isWholeShop: boolean): Observable<ListedFamily[]> {
    // An outdated link to one family must not empty the menus.
    if (isWholeShop) this.search.programFamilies$.next(found);
    return found.length ? combineLatest(found.map((family) => this.withPreview(family))) : of([]);
  }

  /** Emits the family at once, and again with each answer. */
  private withPreview(family: Family): Observable<ListedFamily> {
    const products$ = this.search.searchForProducts({
      familyIds: [family.id],
      limit: this.responsive.isInSizes(['lg', 'xl']) ? 4 : 3,
      expiration: this.expiration(),
    });
    // A failed list is empty, so that the other families still show.
    return combineLatest([
      this.childrenOf(family).pipe(this.orIfFailed([]), startWith(undefined)),
      products$.pipe(this.orIfFailed([]), startWith(undefined)),
    ]).pipe(map(([children, products]) => ({ ...family, children, products })));
  }

  private orIfFailed<Fallback>(fallback: Fallback) {
    return <List>(list$: Observable<List>) =>
      list$.pipe(
        catchError((error: unknown) => {
          this.errorHandler.handleError(error);
          return of(fallback);
        }),
      );
  }

  private childrenOf({ id }: Family): Observable<Family[]> {
    return this.search.searchForFamilies({ parent: id, expiration: this.expiration() });
  }

  private expiration(): string | null {
    return this.route.snapshot.queryParamMap.get('exp');
  }
}
