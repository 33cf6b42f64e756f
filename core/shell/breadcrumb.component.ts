import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router, type ActivatedRouteSnapshot } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { catchError, filter, map, of, startWith, switchMap, take, timer } from 'rxjs';
import { CURRENT_URL } from '../addresses/current-url';
import type { RouteData } from '../screens/route-data.model';
import { CategoryService } from '../partners/category.service';
import { PartnerService } from '../partners/partner.service';
import { PartnersListService } from '../partners/partners-list.service';
import { DonationService } from '../points/donation.service';
import { ProductService } from '../shop/product.service';
import { ShopSearchService } from '../shop/shop-search.service';

/** After this time, a crumb without a name is removed: its record is missing or failed to load. */
const NAME_TIMEOUT = 5000;

export interface Breadcrumb {
  name: string;
  url: string;
  /** Slug of a shop family */
  slug?: string;
  /** Links to the current page. */
  isCurrent?: boolean;
}

/** A translation key, a plain name, or null while the record loads. */
export type Caption = { key: string; params?: Record<string, string> } | { text: string } | null;

/**
 * The breadcrumb. Routes declare the crumbs; names of records come from the services that the page
 * fills.
 */
@Component({
  selector: 'core-breadcrumb',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultBreadcrumbComponent {
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly shop = inject(ShopSearchService);

  private readonly url = inject(CURRENT_URL);
  private readonly category = toSignal(inject(CategoryService).category$);
  private readonly eventSelection = toSignal(inject(CategoryService).eventSelection$);
  private readonly partnersList = toSignal(inject(PartnersListService).partnersList$);
  private readonly partner = toSignal(inject(PartnerService).partnerDetail$);
  private readonly product = toSignal(inject(ProductService).product$);
  private readonly charity = toSignal(inject(DonationService).csrRewardPoints$);
  private readonly family = toSignal(this.shop.currentFamily$);

  /** All crumbs that the current route declares. */
  private readonly declared = computed(() => {
    this.url();
    return this.crumbsOf(this.router.routerState.snapshot.root);
  });

  private readonly isWaitingForNames = toSignal(
    toObservable(this.url).pipe(
      switchMap(() =>
        timer(NAME_TIMEOUT).pipe(
          map(() => false),
          startWith(true),
        ),
      ),
    ),
    { initialValue: true },
  );

  /** A category or event with a single list is left out: the list's crumb says the same. */
  protected readonly uriElements = computed(() => {
    const category = this.category();
    const hasOneList = [category?.partners_lists, category?.partners_list].some(isSingle);
    const skipped = hasOneList
      ? 'category'
      : isSingle(this.eventSelection()?.eventPagePartnersLists)
        ? 'eventSelection'
        : null;
    return this.declared().filter(
      (crumb) => crumb.name !== skipped && (this.isWaitingForNames() || this.caption(crumb)),
    );
  });

  /** Requested when the first family crumb appears. */
  private readonly families = toSignal(
    toObservable(this.declared).pipe(
      filter((crumbs) => crumbs.some(({ name }) => name === 'family')),
      take(1),
      switchMap(() => this.shop.searchForFamilies({ all: true })),
      catchError(() => of([])),
    ),
    { initialValue: [] },
  );

  protected caption({ name, slug, isCurrent }: Breadcrumb): Caption {
    const key = `ZELBO.breadcrumb.${name}`;
    const titled = (parameter: string, title: string | undefined): Caption =>
      title ? { key, params: { [parameter]: title } } : null;
    switch (name) {
      case 'category':
        return titled('categoryTitle', this.category()?.title);
      case 'eventSelection':
        return titled('eventSelectionTitle', this.eventSelection()?.title);
      case 'partnersList':
        return titled('partnersListTitle', this.partnersList()?.title);
      case 'product':
        return titled('productTitle', this.product()?.title);
      case 'partnerDetail':
        return named(this.partner()?.name);
      case 'csrRewardPoints':
        return named(this.charity()?.title);
      case 'family': {
        const current = this.family();
        const family = this.families().find((one) => one.slug === slug);
        // The address may hold a former slug of the family.
        return current ? named((family ?? (isCurrent ? current : undefined))?.name) : null;
      }
      default:
        return { key };
    }
  }

  private crumbsOf(root: ActivatedRouteSnapshot): Breadcrumb[] {
    const home = `/${this.translate.getCurrentLang()}/home-connected`;
    const crumbs: Breadcrumb[] = [{ name: 'home', url: home }];
    let url = '';
    for (let route: ActivatedRouteSnapshot | null = root; route; route = route.firstChild) {
      const segments = route.url.map(({ path }) => `/${encodeURIComponent(path)}`);
      url += segments.join('');
      // `routeConfig.data` leaves out the inherited data, whose crumbs are already in the list.
      const { breadcrumb, breadcrumbs = [] } = (route.routeConfig?.data ?? {}) as RouteData;
      for (const name of breadcrumb ? [breadcrumb, ...breadcrumbs] : breadcrumbs) {
        crumbs.push({ name, url, slug: route.params['familySlug'] as string | undefined });
      }
    }
    return crumbs.map((crumb) => ({ ...crumb, isCurrent: crumb.url === url }));
  }
}

const isSingle = (list: readonly unknown[] | undefined) => list?.length === 1;

const named = (text: string | undefined): Caption => (text ? { text } : null);
