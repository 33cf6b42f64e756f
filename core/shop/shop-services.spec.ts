/*
 * Tests the shop services against a fake network. A test subscribes first, because nothing is sent
 * before that, then takes the pending request with sent(), checks its address and answers it. The
 * answer is delivered synchronously, so results can be checked on the next line. No interceptor is
 * provided, which is why ":apiKey" stays in the addresses.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DynamicPriceService, offerRows } from './dynamic-price.service';
import { FamilyService } from './family.service';
import { ProductService } from './product.service';
import { ShopSearchService } from './shop-search.service';
import type { Product } from './shop.model';

describe('main shop services', () => {
  let network: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    network = TestBed.inject(HttpTestingController);
  });

  /** The decoded URL of the pending request, and a function that answers it */
  const sent = () => {
    // expectOne throws unless exactly one request is pending, so a call to sent() also proves that
    // a service did not send two.
    const request = network.expectOne(() => true);
    return {
      address: decodeURIComponent(request.request.urlWithParams),
      answer: request.flush.bind(request),
    };
  };

  // Ids are numbered after the missing ones are dropped, so 9 becomes ids[1] although it stands
  // third. The criteria null, 0, "" and false leave the address bare.
  it('send only the given search criteria', () => {
    const search = TestBed.inject(ShopSearchService);
    const cases: [() => unknown, string][] = [
      [() => search.searchForFamilies().subscribe(), '/families'],
      [
        () => search.searchForFamilies({ ids: [4, null, 9], expiration: '2026-08-01' }).subscribe(),
        '/families?ids[0]=4&ids[1]=9&exp=2026-08-01',
      ],
      [
        () =>
          search
            .searchForFamilies({ ids: [null], parent: 0, expiration: '', all: false })
            .subscribe(),
        '/families',
      ],
      [
        () => search.searchForFamilies({ parent: 3, all: true }).subscribe(),
        '/families?parent=3&allFamilies=true',
      ],
      [
        () => search.searchForProducts({ familyIds: [12, 30], limit: 3 }).subscribe(),
        '/products?families[12]=12&families[30]=30&limit=3',
      ],
      [
        () => search.searchForProducts({ familyIds: [12], limit: 0 }).subscribe(),
        '/products?families[12]=12',
      ],
    ];
    // The answer ends the request before the next case starts. Otherwise the second search for the
    // whole shop would join the first one, and sent() would find nothing.
    for (const [ask, address] of cases) {
      ask();
      const request = sent();
      expect(request.address).toBe(`/:apiKey/shop/search${address}`);
      request.answer([]);
    }
  });

  it('ask once for the whole shop while the menus and the page wait for it', () => {
    const search = TestBed.inject(ShopSearchService);
    const received: unknown[] = [];
    // Both searches start before the answer, and { ids: [null] } also means the whole shop, so
    // they share one request.
    search.searchForFamilies().subscribe((families) => received.push(families));
    search.searchForFamilies({ ids: [null] }).subscribe((families) => received.push(families));
    sent().answer([]);
    expect(received).toEqual([[], []]);
    // Sharing ends with the answer. A later search sends a new request instead of repeating the
    // old result.
    search.searchForFamilies().subscribe();
    sent().answer([]);
  });

  // The second answer has no family, so family$ must still hold the one from the first. Id 0 asks
  // for all families, at another address.
  it('publish only the lists that an answer contains', () => {
    const families = TestBed.inject(FamilyService);
    const family = { id: 5, name: 'Parcs', slug: 'parcs' };
    families.getFamilies(5).subscribe();
    const one = sent();
    expect(one.address).toBe('/:apiKey/shop/family/5');
    one.answer({ content: { family, products: [] } });
    families.getFamilies(0).subscribe();
    const all = sent();
    expect(all.address).toBe('/:apiKey/shop/v1/families');
    all.answer({ content: { families: [family] } });
    expect([families.family$.value, families.families$.value]).toEqual([family, [family]]);
  });

  // Types 2 and 3 shorten a date to its month, type 1 keeps it. Empty text and words pass through
  // whatever the type.
  it.each([
    [3, '2026-08-31', '08/2026'],
    [2, '2026-12-01 00:00:00', '12/2026'],
    [1, '2026-08-31', '2026-08-31'],
    [2, '', ''],
    [3, 'fin août', 'fin août'],
  ])('a validity of type %i, "%s", reads "%s"', (validity_type, validity, expected) => {
    let product: Product | undefined;
    TestBed.inject(ProductService)
      .getProduct(7)
      .subscribe((found) => (product = found));
    sent().answer({ id: 7, validity_type, validity });
    expect(product?.validity).toBe(expected);
  });

  it('convert text numbers and numeric flags of a product', () => {
    let product: Product | undefined;
    TestBed.inject(ProductService)
      .getProduct(7)
      .subscribe((found) => (product = found));
    // Covers the loose forms an answer can have: numbers as text, a flag as 1 and an empty array
    // for a record. The title and slug are left out to check their defaults.
    sent().answer({ id: '7', is_restocking: 1, price_vat: '0', max_available: '2', config: [] });
    expect(product).toMatchObject({ id: 7, is_restocking: true, price_vat: 0, max_available: 2 });
    expect(product).toMatchObject({ title: '', slug: '-' });
    expect(product?.config).toBeUndefined();
  });

  it('find dated offers by days and ages', () => {
    const prices = TestBed.inject(DynamicPriceService);
    const offer = (libelle: string) => ({
      libelle,
      prix_ttc: 24.3,
      prix_public: 28.6,
      code_article: 'A1',
      start_date: '2026-07-14',
      end_date: '2026-07-15',
    });
    // Months count from 0 in Date, so 6 is July, as in the address below.
    const start = new Date(2026, 6, 14);
    prices.getFilteredProductsByFamily(5, { start, end: null, ages: [8, 35] }).subscribe();
    const search = sent();
    // The missing end is left out of the address, and the ages are sent as one list.
    expect(search.address).toBe('/:apiKey/shop/5/offers?start=2026-07-14&ages=[8,35]');
    // V-1 comes twice: the later offer replaces the earlier one but keeps its place at the top.
    // V-3 has no offers and gives no row. The number 22 becomes the text "22".
    search.answer([
      { product_detail: { external_id: 'V-1', offers: offer('Adulte') } },
      {
        id: '7',
        product_detail: { external_id: 22, offers: { ...offer('Enfant'), prix_ttc: '24.30' } },
      },
      { product_detail: { external_id: 'V-3', offers: null } },
      { product_detail: { external_id: 'V-1', offers: offer('Adulte, le soir') } },
    ]);
    const rows = offerRows(prices.offers$.value ?? new Map());
    expect(rows.map((row) => [row.productExternalId, row.title])).toEqual([
      ['V-1', 'Adulte, le soir'],
      ['22', 'Enfant'],
    ]);
    expect(rows[0]).toMatchObject({ start_date: '2026-07-14', end_date: '2026-07-15' });
    // The row leads back to the product of its own item, whose id "7" is read as a number.
    expect(prices.productOf(rows[1])).toMatchObject({ id: 7, slug: '-' });
  });
});
