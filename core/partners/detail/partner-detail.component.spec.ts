/*
 * Tests the partner page against mocked HTTP answers, through a subclass that exposes its
 * protected members. `open()` prepares the route, session and tracking source before it creates
 * the page, and returns helpers to answer requests, change the address and read the tracked
 * visits. The tests cover loading by slug and by preview token, failures and retries, the shared
 * state left after closing, and the facts derived from a partner.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, type Params } from '@angular/router';
import { BehaviorSubject, map } from 'rxjs';
import { TrackingService } from '../../consent/tracking.service';
import { TrackingTags } from '../../events/tracking.model';
import { startSession } from '../../session/session.testing';
import { LoginCheckFailure } from '../../session/login.actions';
import type { PartnerDetail } from '../partner.model';
import { PartnerService } from '../partner.service';
import { DefaultPartnerDetailComponent } from './partner-detail.component';

/** Makes the protected members testable. */
@Component({ selector: 'app-page', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class PageComponent extends DefaultPartnerDetailComponent {
  /**
   * State of the loading and slug of the partner, as a pair that one comparison can check.
   */
  readonly shows = () => [this.page.state(), this.partner()?.slug ?? null];
  readonly isRefused = () => this.hasFailed();
  readonly facts = () => ({
    hasPlace: this.doesPartnerHaveGeolocation(),
    tags: this.describedTags().map(({ id }) => id),
  });
  readonly turnTo = (tab: number) => this.tabIndexChange(tab);
}

/**
 * The id is the length of the slug, so `one` has id 3 and `three` has id 5 in the expected visits.
 * `more` comes last and can replace any field.
 */
const partner = (slug: string, more: Partial<PartnerDetail> = {}): PartnerDetail => ({
  id: slug.length,
  slug,
  name: slug,
  ...more,
});

describe('DefaultPartnerDetailComponent', () => {
  function open(address: Params, source?: Record<string, unknown>, isPreview = false) {
    // A subject, so a test can change the address while the page stays open.
    const address$ = new BehaviorSubject(address);
    // Must come before `startSession()`, which hands out injected services: TestBed accepts no
    // overrides after the first injection.
    TestBed.overrideProvider(ActivatedRoute, {
      useValue: { paramMap: address$.pipe(map((params) => convertToParamMap(params))) },
    });
    const { actions, network, store } = startSession([]);
    store.dispatch(LoginCheckFailure(isPreview));
    // Set before the page is created, so the source is already there when the page starts.
    if (source) TestBed.inject(TrackingService).trackingValues[TrackingTags.Nav_6].next(source);
    const fixture = TestBed.createComponent(PageComponent);
    // Fails unless exactly one open request matches. A matched request no longer counts as open,
    // so the same path can be expected again after a reload.
    const request = (path: string) => network.expectOne(({ url }) => url.endsWith(path));
    // Filters the recorded actions at each call, so it includes visits tracked since the last one.
    const visits = () =>
      actions
        .filter(({ type }) => type === '[Tracking] Send Track')
        .map((action) => (action as unknown as { payload: { value: unknown } }).payload.value);
    return { address$, fixture, network, page: fixture.componentInstance, request, visits };
  }

  it('loads the partner of each new address and tracks one visit with its source', () => {
    const { address$, page, request, visits } = open(
      { slug: 'one' },
      { source: 'month-selection' },
    );
    // Left unanswered, so the new address arrives while this request is still running.
    const late = request('/partner/v3/one');
    address$.next({ slug: 'three' });
    expect(late.cancelled).toBe(true);
    expect(page.shows()).toEqual(['waiting', null]);
    request('/partner/v3/three').flush(partner('three'));
    expect(page.shows()).toEqual(['there', 'three']);
    // The address changed before the first partner was there, so the visit has only the id of
    // `three`, 5, and no source.
    expect(visits()).toEqual([{ Content_PartnerID: 5 }]);

    // Loads the same partner again through the service; this does not count as another visit.
    TestBed.inject(PartnerService).reloadPartner().subscribe();
    request('/partner/v3/three').flush(partner('three', { offers: [] }));
    expect(visits()).toHaveLength(1);
  });

  it('keeps the source of the visit after a retry', () => {
    const { page, request, visits } = open({ slug: 'one' }, { source: 'month-selection' });
    request('/partner/v3/one').flush(null, { status: 500, statusText: 'Error' });
    expect(page.shows()).toEqual(['failed', null]);
    // Brackets let TypeScript reach the protected `page` from outside the class.
    page['page'].reload();
    request('/partner/v3/one').flush(partner('one'));
    // The failed attempt tracked nothing, and the source is still there for the successful one.
    expect(visits()).toEqual([{ source: 'month-selection', Content_PartnerID: 3 }]);
  });

  it('loads a preview and tracks no visit', () => {
    const { page, request, visits } = open({ token: 'secret' });
    request('/check_preview_token').flush({ content: { partner: partner('soon') } });
    expect(page.shows()).toEqual(['there', 'soon']);
    expect(visits()).toEqual([]);
  });

  it('resets the shared partner when it closes', () => {
    const { fixture, request } = open({ slug: 'one' });
    request('/partner/v3/one').flush(partner('one'));
    fixture.destroy();
    // The service outlives the page, so both subjects must be null for the next one.
    const { partner$, partnerDetail$ } = TestBed.inject(PartnerService);
    expect([partner$.value, partnerDetail$.value]).toEqual([null, null]);
  });

  // Coordinates may be text or numbers. The pair 0, 0 and a half position count as no place, while
  // a partner with a hub has one even without coordinates.
  it.each([
    ['at a place', { geolocation: { lat: '50.8', lon: 0.37 } }, true],
    ['nowhere', { geolocation: { lat: 0, lon: 0 } }, false],
    ['with half a position', { geolocation: { lat: 50.8, lon: null } }, false],
    ['all over the country', { geolocation: null, hub: [{ id: 1 }] }, true],
  ])('detects a position: %s', (_, more, hasPlace) => {
    const { page, request } = open({ slug: 'one' });
    request('/partner/v3/one').flush(partner('one', more as Partial<PartnerDetail>));
    expect(page.facts().hasPlace).toBe(hasPlace);
  });

  // These answers arrive with HTTP status 200, so the refusal has to be recognised from the body:
  // empty content, an error code or no body at all.
  it.each([{ code: 1, content: null }, { code: 2, message_code: 'preview.error' }, null])(
    'shows a refused preview as failed: %j',
    (answer) => {
      const { page, request } = open({ token: 'old' }, undefined, true);
      request('/partner/check_preview_token').flush(answer);
      expect(page.isRefused()).toBe(true);
    },
  );

  it('shows tabs for tags with a description and tracks the tags tab', () => {
    const { page, request } = open({ slug: 'one' });
    const tag = (id: number, description?: string) => ({
      id,
      title: `T${id}`,
      logo_url: '',
      description,
    });
    request('/partner/v3/one').flush(
      partner('one', { tags: [tag(1), tag(2, 'Local'), tag(3, '')] }),
    );
    // Tag 1 has no description and tag 3 an empty one, so only tag 2 remains.
    expect(page.facts().tags).toEqual([2]);

    // Set up after the partner has loaded, so calls made during loading are not counted.
    const track = vi.spyOn(TestBed.inject(TrackingService), 'track');
    // Tab 0 must not be tracked: the check below allows exactly one call.
    page.turnTo(0);
    page.turnTo(1);
    // The tracked value names all three tags, also those without a description, and reduces them
    // to id and title.
    const tags = [1, 2, 3].map((id) => ({ id, title: `T${id}` }));
    expect(track).toHaveBeenCalledExactlyOnceWith({
      tagId: 'Nav_view_more',
      kValue: 3,
      value: { Content_PartnerID: 3, tags },
    });
  });

  it('loads the names for the breadcrumb and ignores errors', () => {
    const { address$, network, request } = open({
      slug: 'one',
      categoryId: '12',
      partnersListId: '../3',
    });
    request('/partner/v3/one').flush(partner('one'));
    request('/categories/12').flush(null, { status: 500, statusText: 'Error' });
    // Category 12 stays in the address and is not requested again, even though its first request
    // failed.
    address$.next({ slug: 'one', categoryId: '12' });
    request('/partner/v3/one');
    // Fails if a request was left unmatched, which proves that `../3` did not lead to one for a
    // list.
    network.verify();
  });
});
