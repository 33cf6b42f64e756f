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

/** A name that has not come by then belongs to a record that does not exist, or did not load. */
const PATIENCE = 5000;

/** One step of the way from the member home to the page on display. */
export interface Breadcrumb {
  name: string;
  url: string;
  /** The family's part of the address, for the crumb of a shop family. */
  slug?: string;
  /** It leads to the page on display itself, and not to one above it. */
  isCurrent?: boolean;
}

/** What a crumb is called: a text of the catalogue, a name as it stands, or null while it is on its way. */
export type Caption = { key: string; params?: Record<string, string> } | { text: string } | null;

/**
 * The trail above a page. Routes say which crumbs they add; a crumb that names a record waits for the
 * record that the page loads.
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

  /** Every crumb that the routes of the page on display declare. */
  private readonly declared = computed(() => {
    this.url();
    return this.crumbsOf(this.router.routerState.snapshot.root);
  });

  private readonly isPatient = toSignal(
    toObservable(this.url).pipe(
      switchMap(() =>
        timer(PATIENCE).pipe(
          map(() => false),
          startWith(true),
        ),
      ),
    ),
    { initialValue: true },
  );

  /** A category or an event with a single list is told by that list alone. */
  protected readonly uriElements = computed(() => {
    const category = this.category();
    const hasOneList = [category?.partners_lists, category?.partners_list].some(isSingle);
    const skipped = hasOneList
      ? 'category'
      : isSingle(this.eventSelection()?.eventPagePartnersLists)
        ? 'eventSelection'
        : null;
    return this.declared().filter(
      (crumb) => crumb.name !== skipped && (this.isPatient() || this.caption(crumb)),
    );
  });

  /** The names of the shop's families, fetched when the first of them is on the trail. */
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
        // An address from before the family was renamed leads to it all the same.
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
      // The route's own data: what it inherits has had its crumb further up.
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
