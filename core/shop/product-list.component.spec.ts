/*
 * Runs the product list page behind a real router and a fake HTTP backend, and checks what it
 * shows after each answer. Every test calls `open` with an address, then answers the page's
 * requests one by one through `answer` and reads the result with `shown`. The order of the answers
 * matters, since a request can depend on the answer before it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { TrackingService } from '../consent/tracking.service';
import { DefaultProductListComponent } from './product-list.component';
import { ShopSearchService } from './shop-search.service';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class ShopPage extends DefaultProductListComponent {
  /**
   * Being a function, it reads the signals afresh at each call. The subclass is what gives it
   * access to protected members. `children?.length` keeps undefined apart from 0, a difference
   * that the tests rely on.
   */
  readonly shown = () => ({
    state: this.page.state(),
    family: this.currentFamily()?.name,
    families: this.families().map(({ name, children }) => [name, children?.length]),
    found: this.familiesAndProducts().map(({ name, product }) =>
      product ? `${name} (product)` : name,
    ),
  });
  readonly retry = () => this.page.reload();
}

const family = (id: number, name: string) => ({ id, name, slug: name.toLowerCase() });
const [parks, zoos, cinema] = [family(1, 'Parks'), family(2, 'Zoos'), family(3, 'Cinema')];

describe('DefaultProductListComponent', () => {
  // Shared by all tests, so `open` clears its calls first; otherwise the counts would include
  // earlier visits.
  const track = vi.fn();

  async function open(address: string) {
    track.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([
          { path: 'shop', component: ShopPage },
          { path: 'family/:familySlug/:familyId', component: ShopPage },
        ]),
        { provide: TrackingService, useValue: { track } },
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    const harness = await RouterTestingHarness.create();
    // Also fails the test if the address activates a component other than `ShopPage`.
    const page = await harness.navigateByUrl(address, ShopPage);
    const network = TestBed.inject(HttpTestingController);
    return {
      go: (next: string) => harness.navigateByUrl(next),
      page,
      /** Answers the pending request with this query. */
      answer: async (query: string, body: object | number) => {
        // Lets the page send its request first: `expectOne` looks at once, and throws if no
        // request or more than one matches.
        await harness.fixture.whenStable();
        // Matching the end of the URL makes the whole query count: `families` does not match
        // `families?parent=1`, and a missing or additional parameter fails the test.
        const request = network.expectOne(({ urlWithParams }) =>
          decodeURIComponent(urlWithParams).endsWith(`/shop/search/${query}`),
        );
        // A number is an HTTP error status, anything else the body of a successful answer.
        if (typeof body === 'number') request.flush(null, { status: body, statusText: 'Failed' });
        else request.flush(body);
        // The answer must reach the page, and any follow-up request be sent, before the test goes
        // on.
        await harness.fixture.whenStable();
      },
      network,
    };
  }

  it('shows the family in the URL with its content, and tracks the visit once', async () => {
    const { answer, page } = await open('/family/parks/1?exp=2030-01-01');
    await answer('families?ids[0]=1&exp=2030-01-01', [parks]);
    // The family alone is not enough: the page waits for its subfamilies, but not for its
    // products, as the next answers show. The `exp` of the address goes along with each request.
    expect(page.shown().state).toBe('waiting');
    expect(track).toHaveBeenCalledOnce();
    await answer('families?parent=1&exp=2030-01-01', [zoos]);
    expect(page.shown()).toMatchObject({ state: 'there', family: 'Parks', found: [] });
    await answer('products?families[1]=1&exp=2030-01-01', [{ id: 9, slug: 'a', title: 'Ticket' }]);
    expect(page.shown().found).toEqual(['Zoos', 'Ticket (product)']);
    expect(TestBed.inject(ShopSearchService).currentFamily$.value).toEqual(parks);
    expect(track).toHaveBeenCalledExactlyOnceWith({
      tagId: 'Shop_4',
      kValue: 1,
      value: { Content_ArticleFamily: 1 },
    });
  });

  it('keeps a family whose content is not found', async () => {
    const { answer, page } = await open('/family/parks/1');
    await answer('families?ids[0]=1', [parks]);
    // A 404 for the content, unlike a failure of the family itself, leaves the page in place,
    // without a redirect.
    await answer('families?parent=1', 404);
    await answer('products?families[1]=1', 404);
    expect(page.shown()).toMatchObject({ state: 'there', families: [['Parks', undefined]] });
    expect(TestBed.inject(Router).url).toBe('/family/parks/1');
  });

  it('loads the next family after a failure, and cancels pending requests', async () => {
    const { answer, go, network, page } = await open('/family/parks/1');
    await answer('families?ids[0]=1', 503);
    expect(page.shown().state).toBe('failed');
    // The failed request is already answered, so the next `answer` can only match the one that the
    // retry sends.
    page.retry();
    await answer('families?ids[0]=1', [parks]);
    // Both addresses share one route, so the router keeps the component and `page` still stands
    // for the page shown. The requests for the content of family 1 are pending at this point.
    await go('/family/cinema/3');
    // The pending requests of the first family are cancelled.
    expect(
      network.match(({ params }) => params.has('parent')).every(({ cancelled }) => cancelled),
    ).toBe(true);
    await answer('families?ids[0]=3', [cinema]);
    await answer('families?parent=3', []);
    expect(page.shown()).toMatchObject({ state: 'there', family: 'Cinema' });
  });

  it('shows all families, even if some requests fail', async () => {
    const { answer, page } = await open('/shop');
    await answer('families', [parks, cinema]);
    // The families appear before their content is known: their children are still undefined, not
    // an empty list.
    expect(page.shown().families).toEqual([
      ['Parks', undefined],
      ['Cinema', undefined],
    ]);
    // Each family has its own requests, with at most three products. Those of family 3 fail, which
    // gives it 0 children and leaves the 1 of family 1 untouched.
    await answer('families?parent=1', [zoos]);
    await answer('families?parent=3', 500);
    await answer('products?families[1]=1&limit=3', []);
    await answer('products?families[3]=3&limit=3', 500);
    expect(page.shown().families).toEqual([
      ['Parks', 1],
      ['Cinema', 0],
    ]);
    expect(TestBed.inject(ShopSearchService).programFamilies$.value).toEqual([parks, cinema]);
    expect(track).not.toHaveBeenCalled();
  });

  it('keeps the menus if the family in the URL no longer exists', async () => {
    const { answer, page } = await open('/family/gone/99');
    // Stands for menus filled earlier. The empty answer below must not replace them, although the
    // page itself then has no family to show.
    TestBed.inject(ShopSearchService).programFamilies$.next([parks]);
    await answer('families?ids[0]=99', []);
    expect(page.shown()).toMatchObject({ state: 'there', families: [] });
    expect(TestBed.inject(ShopSearchService).programFamilies$.value).toEqual([parks]);
  });
});
