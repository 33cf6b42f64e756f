/*
 * Runs the breadcrumb against a real router with a small tree of routes, and reads the rendered
 * links as "caption address". A subclass supplies the template that the base class lacks. Each
 * test opens an address, then pushes records into the services or lets time pass, and reads the
 * trail again to see crumbs gain a name, disappear or keep a fallback. The order matters: the
 * trail is first read before any record arrives.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Route } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { CategoryService } from '../partners/category.service';
import { userReducers } from '../session/user.reducer';
import { ShopSearchService } from '../shop/shop-search.service';
import { DefaultBreadcrumbComponent } from './breadcrumb.component';

@Component({ template: '' })
class PageComponent {}

@Component({
  template: `
    @for (crumb of uriElements(); track crumb.url) {
      <a [href]="crumb.url">{{ words(crumb) }}</a>
    }
  `,
})
class TrailComponent extends DefaultBreadcrumbComponent {
  /**
   * Turns a caption into text without translations: a plain name, else the first parameter, else
   * the crumb's own name. The ellipsis marks a record that is still loading.
   */
  protected words(crumb: Parameters<DefaultBreadcrumbComponent['caption']>[0]) {
    const caption = this.caption(crumb);
    if (!caption) return '…';
    return 'text' in caption ? caption.text : Object.values(caption.params ?? {})[0] || crumb.name;
  }
}

/**
 * An empty path adds no segment to the address and declares no crumb, so the crumb of the parent
 * route still counts as the current one.
 */
const page: Route = { path: '', component: PageComponent };

/**
 * Navigates before the component exists, then returns a function that can read the trail
 * repeatedly as the data changes.
 */
async function open(address: string) {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      provideStore({ user: userReducers }),
      provideRouter([
        {
          path: 'fr/partner-catalog',
          data: { breadcrumb: 'partnerCatalog' },
          children: [
            {
              path: 'category/:categoryId',
              data: { breadcrumb: 'category' },
              children: [
                {
                  path: 'selection/:partnersListId',
                  data: { breadcrumb: 'partnersList' },
                  children: [page],
                },
                page,
              ],
            },
          ],
        },
        {
          path: 'fr/quvo-shop',
          data: { breadcrumb: 'quvoShop' },
          children: [
            {
              path: 'family/:familySlug/:familyId',
              data: { breadcrumb: 'family' },
              children: [page],
            },
          ],
        },
      ]),
    ],
  });
  // The address of the home crumb starts with the current language, so it must be set first.
  TestBed.inject(TranslateService).use('fr');
  await TestBed.inject(Router).navigateByUrl(address);
  const fixture = TestBed.createComponent(TrailComponent);
  return async () => {
    // Signals and effects must settle before the links show the latest data.
    await fixture.whenStable();
    const links = (fixture.nativeElement as HTMLElement).querySelectorAll('a');
    return [...links].map((link) => `${link.textContent} ${link.getAttribute('href')}`);
  };
}

describe('breadcrumb', () => {
  it('names a category once it has loaded, and omits one with a single list', async () => {
    const trail = await open('/fr/partner-catalog/category/12/selection/34');
    const { category$ } = TestBed.inject(CategoryService);
    const list = { id: 34, title: 'Cinémas' };
    // The last crumb keeps its ellipsis throughout, because no test data is given for the partners
    // list.
    const around = (...middle: string[]) => [
      'home /fr/home-connected',
      'partnerCatalog /fr/partner-catalog',
      ...middle,
      '… /fr/partner-catalog/category/12/selection/34',
    ];
    expect(await trail()).toEqual(around('… /fr/partner-catalog/category/12'));
    category$.next({ id: 12, title: 'Sorties', partners_list: [list] });
    // With one list, the category crumb goes even though its title is known; with two lists, it
    // returns under that title.
    expect(await trail()).toEqual(around());
    category$.next({ id: 12, title: 'Sorties', partners_list: [list, list] });
    expect(await trail()).toEqual(around('Sorties /fr/partner-catalog/category/12'));
  });

  it('removes a crumb whose record does not load', async () => {
    // The fake clock must be in place before the component starts its five-second timer. It also
    // advances by itself, so that waits for stability can finish.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    try {
      const trail = await open('/fr/quvo-shop/family/gone/99');
      // Home, shop and the unnamed family: within the time limit, a crumb without a name stays.
      expect(await trail()).toHaveLength(3);
      await vi.advanceTimersByTimeAsync(5000);
      expect(await trail()).toEqual(['home /fr/home-connected', 'quvoShop /fr/quvo-shop']);
    } finally {
      // Restored even after a failed expectation, so that later tests do not inherit the fake
      // clock.
      vi.useRealTimers();
    }
  });

  it('finds the name of a shop family by its slug', async () => {
    const trail = await open('/fr/quvo-shop/family/ski/5');
    // The families are requested from an effect, so the component must settle before `expectOne`
    // can find the request.
    await trail();
    const family = { id: 5, slug: 'ski', name: 'Forfaits de ski' };
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/shop/search/families'))
      .flush([family]);
    // The list alone is not enough: a family crumb has no name until the current family is known.
    TestBed.inject(ShopSearchService).currentFamily$.next(family);
    expect((await trail()).at(-1)).toBe('Forfaits de ski /fr/quvo-shop/family/ski/5');
    // No family in the list has this slug. The crumb links to the current page, so it takes the
    // name of the current family instead.
    await TestBed.inject(Router).navigateByUrl('/fr/quvo-shop/family/old-name/5');
    expect((await trail()).at(-1)).toBe('Forfaits de ski /fr/quvo-shop/family/old-name/5');
  });
});
