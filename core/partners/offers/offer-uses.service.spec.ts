/*
 * Drives `OfferUsesService` and checks the requests, actions and alerts that follow. Each test
 * starts with `open`, which signs a user in or starts a preview, publishes a partner as the open
 * one and returns helpers to inspect the traffic. The tests then answer the requests by hand, so
 * they control the order in which burns and codes succeed or fail.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FileService } from '../../native/file.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { LoginCheckFailure, LoginCheckSuccess } from '../../session/login.actions';
import { startSession } from '../../session/session.testing';
import type { OfferDetail, PartnerDetail } from '../partner.model';
import { PartnerService } from '../partner.service';
import { OfferUsesService } from './offer-uses.service';

/**
 * Partner id 7 matches the partner that `open` publishes. The coupon id has to be set, because
 * `download` returns at once without one.
 */
const offer = (id: number, more: Partial<OfferDetail> = {}) =>
  ({ id, partner_id: 7, custom_coupon_id: 345, ...more }) as OfferDetail;
/**
 * Both fields are needed for an automatic unlocking: points are required, and the price is exactly
 * 0. Offer 3 below overrides the price with 10 and is left alone.
 */
const free = { reward_points_access_needed: true, reward_points_needed: 0 };

describe('OfferUsesService', () => {
  const alerts = { error: vi.fn(), show: vi.fn() };
  const files = { downloadFile: vi.fn() };

  function open(preview = false) {
    // The mocks are shared by all tests here, so calls from an earlier test would spoil the
    // counts.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alerts },
        { provide: FileService, useValue: files },
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    const { network, store, heard } = startSession([]);
    store.dispatch(
      preview ? LoginCheckFailure(preview) : LoginCheckSuccess({ user: { id: 5 }, token: 'T' }),
    );
    // Takes out the actions heard so far, so that a later reading holds just what the test itself
    // causes.
    heard();
    const partner = {
      id: 7,
      slug: 'seven',
      name: 'Seven',
      offers: [offer(1, free), offer(2, free), offer(3, { ...free, reward_points_needed: 10 })],
    } as PartnerDetail;
    // The service reloads a partner only while its id is that of the open record. Without this
    // value the expected reload would not be sent.
    TestBed.inject(PartnerService).partnerDetail$.next(partner);
    const uses = TestBed.inject(OfferUsesService);
    // A matched request is taken out of the queue, so a second look at the same path finds only
    // newer requests.
    const requests = (path: string) => network.match(({ url }) => url.includes(path));
    return { heard, partner, requests, uses };
  }

  it('unlocks offers for 0 points once and reloads the partner after the last response', () => {
    const { heard, partner, requests, uses } = open();
    uses.openFreeOffers(partner);
    const [first, second, ...more] = requests('/reward-points/burn/');
    expect(more).toEqual([]);
    expect(heard()).toEqual(['[Tracking] Send Track', '[Tracking] Send Track']);
    first.flush({});
    expect(requests('/partner/v3/')).toHaveLength(0);
    // This message counts as a recorded burn despite the status 500. `forkJoin` waits for both
    // outcomes, here true and true, which is why no reload was sent after the first answer.
    second.flush({ message: 'Adelya API error.' }, { status: 500, statusText: 'Error' });
    expect(requests('/partner/v3/seven')).toHaveLength(1);
    expect(alerts.show).not.toHaveBeenCalled();

    // The reloaded record may not show the burn yet.
    uses.openFreeOffers({ ...partner });
    // Offers 1 and 2 are already marked as open by id, so the copied partner record has none left
    // to burn.
    expect(requests('/reward-points/burn/')).toHaveLength(0);
  });

  it('shows an alert if a burn fails and does not reload the partner', () => {
    const { partner, requests, uses } = open();
    uses.openFreeOffers({ ...partner, offers: [offer(1, free)] });
    // Without the known message the outcome is false. It is the single outcome, so nothing was
    // recorded and no reload follows.
    requests('/reward-points/burn/1')[0].flush(null, { status: 500, statusText: 'Error' });
    expect(alerts.error).toHaveBeenCalledExactlyOnceWith('ZELBO.reward-point.burn.generic-error');
    expect(requests('/partner/v3/')).toHaveLength(0);
  });

  it('spends no points or codes in a preview', () => {
    const { partner, requests, uses } = open(true);
    uses.openFreeOffers(partner);
    uses.download(offer(1));
    expect(requests('')).toHaveLength(0);
    uses.askForCode(offer(1));
    expect(requests('/offer-code-promo-preview/1')).toHaveLength(1);
  });

  it('requests one code for a double click, and another after a failure', () => {
    const { requests, uses } = open();
    const answer = { content: { access: { codePromo: 'CLUB-A', url: 'https://a.example' } } };
    uses.askForCode(offer(1));
    // Returns early because the first call has set `isWaiting`. The failure clears the flag, which
    // lets the third call through.
    uses.askForCode(offer(1));
    const [request, ...more] = requests('/partner/offer-code-promo/1');
    expect(more).toEqual([]);
    request.flush({ code: 2 }, { status: 400, statusText: 'Refused' });
    expect(alerts.show).toHaveBeenCalledTimes(1);
    expect(uses.of(offer(1))).toEqual({ isWaiting: false });

    uses.askForCode(offer(1));
    requests('/partner/offer-code-promo/1')[0].flush(answer);
    expect(uses.of(offer(1))).toMatchObject({ code: 'CLUB-A', codeUrl: 'https://a.example' });
    expect(uses.of(offer(2))).toEqual({});
  });

  it('cancels the code request when the page closes', () => {
    const { requests, uses } = open();
    uses.askForCode(offer(1));
    const [request] = requests('/partner/offer-code-promo/1');
    // `end$` emits before the uses are emptied. The cancelled request still writes `isWaiting:
    // false` on its way out, and the emptying then removes that entry.
    uses.forget();
    expect(request.cancelled).toBe(true);
    expect(uses.of(offer(1))).toEqual({});
  });

  it('puts the offer, the coupon and the day into the file name', () => {
    // Months count from 0, so 2 is March and the name ends in 2024-03-03. Only `Date` is faked;
    // timers keep running.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 3) });
    const { requests, uses } = open();
    uses.download(offer(12));
    requests('/partner/download-custom-coupon/345')[0].flush('JVBERi0=');
    vi.useRealTimers();
    const name = 'custom-coupon-12-345-2024-03-03';
    expect(files.downloadFile).toHaveBeenCalledWith('JVBERi0=', name, false);
  });
});
