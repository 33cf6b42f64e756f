import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideStore, ScannedActionsSubject } from '@ngrx/store';
import { SendTrack } from '../events/tracking.actions';
import { appReducers } from '../startup/app-reducers';
import { page } from './page-route';
import { TemplateService } from './template.service';

@Component({ changeDetection: ChangeDetectionStrategy.OnPush, template: '{{ seen }}' })
class PageComponent {
  /**
   * Read once at creation, as a real screen may do: the text shows which data and parameters had
   * arrived by then.
   */
  private readonly route = inject(ActivatedRoute).snapshot;
  protected readonly seen = [
    this.route.data['locale'],
    this.route.data['shop'],
    this.route.params['slug'],
  ].join(' ');
}

@Component({ changeDetection: ChangeDetectionStrategy.OnPush, template: 'another' })
class OtherComponent {}

describe('TemplateHostComponent', () => {
  let harness: RouterTestingHarness;
  let views: unknown[];

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideStore(appReducers),
        provideRouter([
          {
            path: 'fr',
            data: { locale: 'fr', shop: 'none' },
            children: [
              page('partnerDetail', { path: 'partner/:slug', data: { shop: 'quvo' } }),
              page('page', { path: 'faq' }),
              page('map', { path: 'map' }),
              {
                path: 'events/:slug',
                children: [
                  page('category', { path: '', pathMatch: 'full' }),
                  page('partnerList', { path: 'selection/:list' }),
                ],
              },
            ],
          },
        ]),
      ],
    });
    const screen = async () => PageComponent;
    // The key `map` has a route but no loader here, for the test of a missing screen.
    TestBed.inject(TemplateService).templates$.next({
      partnerDetail: screen,
      page: screen,
      category: screen,
      partnerList: screen,
    });
    views = [];
    // Must subscribe before the harness opens the first page, or its page view would be missed.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => {
      if (action.type === SendTrack.type) {
        views.push((action as ReturnType<typeof SendTrack>).payload.kValue);
      }
    });
    harness = await RouterTestingHarness.create('/fr/partner/ab');
  });

  const text = () => harness.fixture.nativeElement.textContent;

  it('shows the screen of the key, with the data and parameters of all route levels', () => {
    // The parent route supplies `fr`. Its shop `none` gives way to the child's `quvo`.
    expect(text()).toBe('fr quvo ab');
    expect(document.body.classList).toContain('route_partner_detail');
    expect(TestBed.inject(TemplateService).currentTemplateKey$.value).toBe('partnerDetail');
  });

  it('reports each page view once, and static pages by URL', async () => {
    // Only the slug changes: the router keeps the route's component, so the host's constructor
    // does not run again and no second view is reported.
    await harness.navigateByUrl('/fr/partner/cd');
    await harness.navigateByUrl('/fr/faq?from=footer');
    // The static page is reported by the end of its URL, query included, instead of its key
    // `page`.
    expect(views).toEqual(['partnerDetail', 'faq?from=footer']);
  });

  it('stays empty without a screen, and reports no page view', async () => {
    await harness.navigateByUrl('/fr/map');
    expect(text()).toBe('');
    // The body class changes even without a screen, so global styles still fit the page.
    expect(document.body.classList).toContain('route_map');
    expect(views).toEqual(['partnerDetail']);
  });

  it("re-renders when the client's screens change", async () => {
    const registry = TestBed.inject(TemplateService);
    // Replaces the whole registry while the page is open. The host fetches its key again and shows
    // the new screen.
    registry.templates$.next({ partnerDetail: async () => OtherComponent });
    await harness.fixture.whenStable();
    await vi.waitFor(() => expect(text()).toBe('another'));
    // The replaced screen counts as another page view.
    expect(views).toEqual(['partnerDetail', 'partnerDetail']);
  });

  it('lets a page redirect from its constructor', async () => {
    await harness.navigateByUrl('/fr/events/summer');
    const router = TestBed.inject(Router);
    let { root: route } = router.routerState;
    // Walks down to the deepest active route, below `events/:slug`. A relative link from there
    // must append to the event's URL and not replace its last segment.
    while (route.firstChild) route = route.firstChild;
    await router.navigate(['selection', 12], { relativeTo: route });
    expect(router.url).toBe('/fr/events/summer/selection/12');
  });
});
