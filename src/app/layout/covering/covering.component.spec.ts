/*
 * Tests the links laid over the covering image: where they lead, what they report and what they
 * hand to the next page. `show` renders the component with a left and a right link and returns the
 * clickable elements. Tracking is replaced by a mock, while the router and the store are real. The
 * survey tests also follow the actions between the click and the delayed report.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TrackingTags } from '@core/events/tracking.model';
import { TrackingService } from '@core/consent/tracking.service';
import { LoginCheckSuccess } from '@core/session/login.actions';
import { startSession } from '@core/session/session.testing';
import type { CoveringLink } from '@core/programme/covering.model';
import { GetCurrentSurveySuccess } from '@core/surveys/survey.actions';
import { CoveringComponent } from './covering.component';

describe('CoveringComponent', () => {
  const track = vi.fn();

  // A side that is null or left out gives no area, so `areas[0]` can be the left or the right
  // link, depending on the arguments.
  async function show(left?: CoveringLink | null, right?: CoveringLink) {
    // The mock is shared by all tests, so calls from earlier ones must be cleared for the
    // `toHaveBeenCalledOnce` checks to hold.
    track.mockClear();
    const session = startSession([]);
    vi.spyOn(TestBed.inject(TrackingService), 'track').mockImplementation(track);
    const fixture = TestBed.createComponent(CoveringComponent);
    fixture.componentRef.setInput('part', { imageUrl: 'winter.svg', links: { left, right } });
    await fixture.whenStable();
    const areas = (fixture.nativeElement as Element).querySelectorAll<HTMLElement>('a, button');
    return { session, areas: [...areas] };
  }
  // Reads the value kept in the tracking service for the partner page. The mocked `track` does not
  // set it, so it shows what the click itself left there.
  const handOver = () =>
    TestBed.inject(TrackingService).trackingValues[TrackingTags.Nav_6].value as unknown;

  it('opens a page of the site, and passes the origin to a partner page', async () => {
    const url = '/fr/partner-detail/acme';
    const { areas } = await show({ type: 'page-access', url });
    areas[0].click();
    // Navigation is asynchronous, so the address is polled. The report below still names `/`, the
    // page on which the click happened.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));
    expect(track).toHaveBeenCalledWith({
      tagId: 'Nav_covering',
      kValue: url,
      value: { side: 'left', url, page: '/' },
    });
    expect(handOver()).toEqual({ source: 'covering' });
  });

  it('passes no origin if the partner opens in another tab', async () => {
    const { areas } = await show({ type: 'page-access', url: '/fr/partner-detail/acme' });
    // Stops the default action, since the test environment has no second tab to open.
    areas[0].addEventListener('click', (event) => event.preventDefault());
    // With Ctrl held the browser opens another tab and this page stays. The click is still
    // tracked, but an origin kept here would never reach that tab, so it must stay null.
    areas[0].dispatchEvent(new MouseEvent('click', { ctrlKey: true, cancelable: true }));
    expect(track).toHaveBeenCalledOnce();
    expect(handOver()).toBeNull();
  });

  // Covers an address on another host and a path of this site. Even the partner path hands over no
  // origin, because it opens in a new tab.
  it.each(['https://elsewhere.test/partner-detail/acme', '/partner-detail/acme'])(
    'opens %s in a tab of its own, without a word to this page',
    async (url) => {
      const { areas } = await show(null, { type: 'page-access', url, doesOpenInNewTab: true });
      const [link] = areas as HTMLAnchorElement[];
      expect([link.getAttribute('href'), link.target, link.rel]).toEqual([
        url,
        '_blank',
        'noopener',
      ]);
      link.addEventListener('click', (event) => event.preventDefault());
      link.click();
      expect(track).toHaveBeenCalledOnce();
      expect(handOver()).toBeNull();
    },
  );

  it('reports a visitor’s click on the survey at once', async () => {
    const { areas, session } = await show({ type: 'current-survey' });
    areas[0].click();
    expect(track).toHaveBeenCalledWith(expect.objectContaining({ kValue: 'survey-none' }));
    // Without a member no survey is requested; the report goes out immediately with `survey-none`
    // in place of an id.
    expect(session.actions).toEqual([]);
  });

  it('requests the survey, and reports its id', async () => {
    const { areas, session } = await show({ type: 'current-survey' });
    session.store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    // Plays the server's reply. It is used twice with different ids, to tell the survey loaded
    // earlier from the one requested by the click.
    const answer = (id: number) =>
      session.store.dispatch(GetCurrentSurveySuccess({ survey: { id }, immediate: false }));
    answer(1);
    // Drops the actions heard so far, so that the next call returns only what the click caused.
    session.heard();
    areas[0].click();
    expect(session.heard()).toEqual(['[Survey] Get Current']);
    // The report has to wait for the reply. It then carries `survey-2`, the fresh id, and not the
    // 1 that was already known.
    expect(track).not.toHaveBeenCalled();
    answer(2);
    expect(track).toHaveBeenCalledWith(expect.objectContaining({ kValue: 'survey-2' }));
  });

  it('has no clickable area without a safe link', async () => {
    // The left link has a script address and the right one an unknown type. Neither may produce an
    // anchor or a button.
    const { areas } = await show(
      { type: 'page-access', url: 'javascript:alert(1)' },
      { type: 'dance', url: '/fr' },
    );
    expect(areas).toEqual([]);
  });
});
