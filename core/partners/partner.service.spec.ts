/*
 * Checks how partners become tiles and how PartnerService loads, reloads, previews and publishes
 * them. The first block calls the static functions directly and needs no TestBed. The second
 * creates a new service for each test and answers its requests by hand, then looks at the
 * addresses, the emitted values and the service's subjects.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Offer, Partner, PartnerDetail } from './partner.model';
import { PartnerService } from './partner.service';

/**
 * A complete offer, so that each test names just the fields that matter to it.
 */
const offer = (more: Partial<Offer>): Offer => ({
  id: 1,
  value: 15,
  hasFixedValue: true,
  discountType: 'discount',
  discountMeasure: 'percent',
  shouldShowEndDate: false,
  remainingDays: 30,
  ...more,
});

describe('transformPartnerToPartnerThumbnail', () => {
  // Has the required fields only; the optional ones are absent.
  const partner: Partner = { id: 501, name: 'Noordwind', slug: 'noordwind' };

  // The tile mixes two sources: id and end come from the first offer, but 3 comes from the second.
  // The numbers arrive as text and as a number, and are compared as numbers.
  it('takes the first offer and the smallest number of remaining days', () => {
    const { offer: shown } = PartnerService.transformPartnerToPartnerThumbnail({
      ...partner,
      offers: [
        offer({ remainingDays: '12', end: '2024-03-05 23:59:59' }),
        offer({ id: 2, remainingDays: '3' }),
        offer({ id: 3, remainingDays: 7 }),
      ],
    });
    expect(shown).toMatchObject({ id: 1, end: '05-03-2024', remaining_days: 3 });
  });

  it('sets missing fields to null', () => {
    const empty = { photo: null, address: null, category: null, tags: null, offer: null };
    // Absent fields and empty ones must give the same tile, so both the bare partner and one with
    // empty values are tried.
    for (const bare of [partner, { ...partner, photos: [], address: '', offers: [] }]) {
      expect(PartnerService.transformPartnerToPartnerThumbnail(bare)).toMatchObject(empty);
    }
  });

  // The time of day is dropped, and the date is accepted as text or as a record. A record without
  // its timezone, a bare number and empty text all give null instead of a wrong day.
  it.each([
    ['2024-03-05 23:59:59', '05-03-2024'],
    ['2024-03-05', '05-03-2024'],
    [{ date: '2024-03-05 10:00:00.000000', timezone: 'UTC', timezone_type: 3 }, '05-03-2024'],
    [{ date: '2024-03-05 10:00:00.000000', timezone_type: 3 }, null],
    [null, null],
    [20240305, null],
    ['', null],
  ])('reads the end %j as %s', (end, day) => {
    expect(PartnerService.getEndDateOffer({ end })).toBe(day);
  });
});

describe('PartnerService', () => {
  let service: PartnerService;
  let http: HttpTestingController;
  const page = (id: number, slug: string): PartnerDetail => ({ id, slug, name: slug });

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    service = TestBed.inject(PartnerService);
    http = TestBed.inject(HttpTestingController);
  });

  // The month ignores the given 6, "other" sends its 4 as the limit, and a missing number sends no
  // limit at all.
  it.each([
    ['month', 6, '/program/selections/month_selection'],
    ['other', 4, '/program/selections/other-selection?limit=4'],
    ['teasing_unconnected', undefined, '/program/selections/teasing_unconnected'],
  ] as const)('asks for the selection "%s" of %s at %s', (type, maxItems, address) => {
    const given = vi.fn();
    service.getSelections(type, maxItems).subscribe(given);
    // An answer without content still yields an empty list of partners, so views can loop over it.
    http.expectOne(`/:apiKey${address}`).flush({ code: 1 });
    expect(given).toHaveBeenCalledWith({ partners: [] });
    expect(service.selection$.value).toEqual({ partners: [] });
  });

  // Without the encoding, the slashes would make the slug climb to another path of the API.
  it('encodes a slug as one path segment', () => {
    service.getPartnerV3('../../user/logout').subscribe();
    http.expectOne('/:apiKey/partner/v3/..%2F..%2Fuser%2Flogout');
  });

  it('reads a partner with little more than an id', () => {
    const given = vi.fn();
    service.getPartnerV3('acme').subscribe(given);
    // The id is text, the address has no scheme and the flag is 0; the reader has to convert all
    // three.
    const offer = { id: '5', access_url: 'www.acme.example', access_need_custom_coupon: 0 };
    http
      .expectOne(({ url }) => url.endsWith('/acme'))
      .flush({
        id: '7',
        name: null,
        slug: null,
        website: 'acme.example',
        tags: null,
        offers: { 2: offer },
      });
    // The empty slug is replaced by the requested one, which a later reload needs for its address.
    // The offers arrived as an object with the key 2 and come out as an array.
    expect(given).toHaveBeenCalledWith({
      ...{ id: 7, name: '', slug: 'acme', website: 'https://acme.example', tags: [] },
      offers: [{ id: 5, access_url: 'https://www.acme.example', access_need_custom_coupon: false }],
      ...{ photos: [], hub: [] },
    });
  });

  it('keeps the partner if the reload fails', () => {
    const failed = vi.fn();
    // With no partner shown there is no address to load from, so the error comes at once and no
    // request is sent.
    service.reloadPartner().subscribe({ error: failed });
    expect(failed).toHaveBeenCalledWith({ error: 'partner.not.loaded.cannot.be.reloaded' });

    service.partnerDetail$.next(page(1, 'one'));
    service.reloadPartner().subscribe({ error: failed });
    http.expectOne(({ url }) => url.endsWith('/one')).flush(null, { status: 500, statusText: '' });
    // Counts both failures: the one without a partner, and the one after the server's 500. The
    // record on display survives the second.
    expect(failed).toHaveBeenCalledTimes(2);
    expect(service.partnerDetail$.value?.slug).toBe('one');
  });

  it('cancels the reload when another partner opens', () => {
    service.partnerDetail$.next(page(1, 'one'));
    service.reloadPartner().subscribe();
    const request = http.expectOne(({ url }) => url.endsWith('/one'));
    // Id 2 differs from the id of 1 that was shown when the reload began. Without the
    // cancellation, a late answer would put the first partner back on the second one's page.
    service.partnerDetail$.next(page(2, 'two'));
    expect(request.cancelled).toBe(true);
  });

  // Previews use other field names and shapes than the partner page, so the test sends one and
  // reads the mapped record from partnerDetail$.
  it('maps a preview to the record of the partner page', () => {
    service.checkPreviewToken('secret').subscribe();
    const request = http.expectOne('/:apiKey/partner/check_preview_token');
    expect(request.request.body).toEqual({ token: 'secret' });
    request.flush({
      content: {
        partner: {
          id: 7,
          slug: 'new',
          name: 'New',
          desc_plus: '<p>Soon</p>',
          location: { lat: 50, lon: 4 },
          category: { picture: { banner: 'category.svg' } },
          tags: [{ id: 1, title: 'Local', logo_url: 'local.svg', partners: 12 }],
          offers: [{ id: 70, end: '2024-03-05 23:59:59', accessType: 'url', isForPreview: true }],
        },
        offer_conditions: 'Yes',
      },
    });
    // desc_plus becomes catch_phrase, location becomes geolocation, and the category's picture
    // serves as the banner, as this partner sends none. The offer receives the partner's id, and
    // its end is written with slashes, unlike the dashes on tiles.
    expect(service.partnerDetail$.value).toMatchObject({
      catch_phrase: '<p>Soon</p>',
      banner: 'category.svg',
      geolocation: { lat: 50, lon: 4 },
      tags: [{ id: 1, title: 'Local', logo_url: 'local.svg' }],
      hub: null,
      offers: [
        {
          id: 70,
          partner_id: 7,
          end: '05/03/2024',
          access_type: 'url',
          isForPreview: true,
          custom_coupon_id: null,
        },
      ],
    });
    expect(service.offerConditions$.value).toBe('Yes');
    // partner$ must not receive previews, so it still holds its first value.
    expect(service.partner$.value).toBeNull();
  });
});
