/*
 * Tests the two ticket shop services together against a fake HTTP backend: the addresses and
 * parameters they send, how they read irregular answers, and what they publish in their subjects.
 * Nothing is sent until a test subscribes, so each one subscribes, takes the request with `sent`
 * and then answers it if the result matters.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { format, addMinutes } from 'date-fns';
import { VensaArticleService } from './vensa-article.service';
import { VensaPlaceService } from './vensa-place.service';

describe('ticket shop services', () => {
  function start() {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    const network = TestBed.inject(HttpTestingController);
    return {
      articles: TestBed.inject(VensaArticleService),
      places: TestBed.inject(VensaPlaceService),
      network,
      // Fails unless exactly one request is waiting, and takes it out of the queue, so it has to
      // be called after each subscription.
      sent: () => network.expectOne(() => true),
    };
  }

  // The slashes must be encoded, or the id would add segments and lead to another address.
  it('encode ids in paths', () => {
    const { articles, network, places, sent } = start();
    const crafted = '../carts/details/add/77/5';
    const encoded = '..%2Fcarts%2Fdetails%2Fadd%2F77%2F5';
    places.getPlace(crafted).subscribe();
    expect(sent().request.url).toBe(`/:apiKey/vensa/places/${encoded}`);
    places.getPlaces(crafted).subscribe();
    expect(sent().request.url).toBe(`/:apiKey/vensa/articles/catalog/${encoded}`);
    articles.getArticlesByPlace(crafted).subscribe();
    expect(sent().request.url).toBe(`/:apiKey/vensa/articles/place/${encoded}`);
    articles.getArticlesOffersByPlace(crafted).subscribe();
    expect(sent().request.url).toBe(`/:apiKey/vensa/places/${encoded}/offers`);

    // Encoding leaves dots unchanged, so `.` and `..` are refused instead. The address is built
    // inside `defer`, which is why the refusal reaches the `error` callback rather than being
    // thrown at the caller, and no request is left for `verify`.
    const error = vi.fn();
    places.getPlace('..').subscribe({ error });
    articles.getArticlesByPlace('.').subscribe({ error });
    expect(error).toHaveBeenCalledTimes(2);
    network.verify();
  });

  it('read places without a name or type, and dates that are records', () => {
    const { places, sent } = start();
    const found = vi.fn();
    places.getPlaces('PARC').subscribe(found);
    // The date comes as a record instead of a string, and the list as an object with numbered
    // keys. Both must still be read, and an unreadable date such as `soon` counts as not expired.
    const ended = { date: '2020-01-01 00:00:00.000000', timezone: 'Europe/Brussels' };
    sent().flush({
      1: { id: 12, name: null, type: null, place_location: { expire_at: ended } },
      3: { id: '7b', place_location: { expire_at: 'soon' } },
    });
    expect(found.mock.lastCall?.[0]).toMatchObject([
      { id: '12', name: '', type: '', place_location: { is_expired: true } },
      { id: '7b', name: '', place_location: { is_expired: false } },
    ]);
  });

  it('send timestamps for fixed prices, and days for dated ones', () => {
    const { articles, sent } = start();
    // Midnight in local time. The timestamp therefore depends on the time zone and is compared
    // with `toISOString`, while the day stays 2030-07-10 everywhere.
    const start10 = new Date(2030, 6, 10);
    const filter = { start: start10, end: null, ages: [30, 8], days: 6, domain: 0 };
    articles.getArticlesByPlace('p', filter).subscribe();
    // Null, 0 and empty values are left out, so neither `end` nor `domain` appears.
    expect(Object.fromEntries(new URLSearchParams(sent().request.params.toString()))).toEqual({
      start: start10.toISOString(),
      ages: '[30,8]',
      days: '6',
    });
    // The offers take the same filter but send no `days`.
    articles.getArticlesOffersByPlace('p', filter).subscribe();
    expect(sent().request.params.toString()).toBe('start=2030-07-10&ages=%5B30,8%5D');
    articles.getArticlesByPlace('p', { start: null, days: '', ages: null }).subscribe();
    expect(sent().request.params.keys()).toEqual([]);
  });

  it('publish only the newest search, with a price for each article', () => {
    const { articles, network, sent } = start();
    const answered = vi.fn();
    articles.getArticlesByPlace('p').subscribe(answered);
    const first = sent();
    // Both methods share one cancellation signal, so a search for offers also ends a search for
    // fixed prices. The first one completes without a value, hence the single call of `answered`.
    articles.getArticlesOffersByPlace('p').subscribe(answered);
    expect(first.cancelled).toBe(true);
    // Differs from the article's own price of 8, to show that a listed price is kept and only an
    // empty list gets a substitute.
    const own = { id: 4, article_id: 'b', price_ttc: 9 };
    network
      .expectOne(({ url }) => url.endsWith('/offers'))
      .flush([
        { article_id: 'a', article_quvo_price: 8, prices: [] },
        { article_id: 'b', article_quvo_price: 8, prices: [own] },
      ]);
    expect(answered).toHaveBeenCalledOnce();
    expect(articles.articles$.value?.map(({ prices }) => prices)).toEqual([
      [{ id: 0, article_id: 'a', price_ttc: 8 }],
      [own],
    ]);

    articles.getArticlesByPlace('p').subscribe();
    const late = sent();
    // Must cancel as well as clear, or the late answer would fill `articles$` again.
    articles.forget();
    expect([late.cancelled, articles.articles$.value]).toEqual([true, null]);
  });

  it('mark expired places', () => {
    const { places, sent } = start();
    // One minute on either side of now leaves the test time to run. The text has no time zone and
    // is written in local time.
    const ending = (minutes: number) => ({
      id: 'p',
      place_location: { expire_at: format(addMinutes(new Date(), minutes), 'yyyy-MM-dd HH:mm:ss') },
    });
    places.getPlaces('PARC').subscribe();
    sent().flush([ending(-1), ending(1), { id: 'q', place_location: {} }, { id: 7 }]);
    expect(places.places$.value?.map((place) => place.place_location?.is_expired)).toEqual([
      true,
      false,
      undefined,
      undefined,
    ]);
    // Comes from the requested code, as these places have no type.
    expect(places.catalog$.value).toBe('PARC');
  });
});
