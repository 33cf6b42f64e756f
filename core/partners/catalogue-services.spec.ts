/*
 * Runs the category, partner list and search services against a fake HTTP backend and compares
 * what they emit with the raw answers. The tests fix how answers are cleaned up, when a missing
 * record is null instead of an error, and when a refused search counts as empty. Requests are made
 * first and matched afterwards, as the testing controller only knows requests that have been sent.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CategoryService } from './category.service';
import { PartnersListService } from './partners-list.service';
import { SearchService } from './search.service';

const noordwind = { id: 501, name: 'Noordwind', slug: 'noordwind', short_description: 'Sails' };
/**
 * Other keys stay open. The tile has to carry short_description as its catch_phrase, and a null
 * offer because the answer has none.
 */
const tile = expect.objectContaining({ id: 501, catch_phrase: 'Sails', offer: null });

describe('catalogue services', () => {
  let network: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    network = TestBed.inject(HttpTestingController);
  });

  it('drop categories without lists and lists without partners', () => {
    const categories = TestBed.inject(CategoryService);
    const full = { id: 1, title: 'Travel', partners_list: [{ id: 31, title: 'Hotels' }] };
    categories.getProgramCategories();
    network
      .expectOne('/:apiKey/program/categories')
      .flush({ content: { categories: [full, { ...full, id: 2, partners_list: [] }] } });
    // Category 2 has an empty partners_list and is dropped.
    expect(categories.categories$.value).toEqual([full]);

    const given = vi.fn();
    categories.getCategory(1).subscribe(given);
    // List 32 is empty and list 33 has no partners field, so only list 31 remains. The id of the
    // category comes as text and is read as the number 1.
    const lists = [{ id: 31, partners: [noordwind] }, { id: 32, partners: [] }, { id: 33 }];
    network
      .expectOne('/:apiKey/categories/1')
      .flush({ content: { id: '1', partners_lists: lists } });
    // Missing titles are empty.
    expect(given).toHaveBeenCalledWith({
      id: 1,
      title: '',
      partners_lists: [{ id: 31, title: '', partners: [tile] }],
    });
  });

  // With code 1, absent content or an empty array means a missing record, and the services emit
  // null. A null answer or code 2 is an error, even when content is present.
  it.each([
    [{ code: 1 }, 'missing'],
    [{ code: 1, content: [] }, 'missing'],
    [null, 'failed'],
    [{ code: 2, content: { id: 1 } }, 'failed'],
  ])('distinguish a missing record from a failure: %j', (answer, outcome) => {
    const heard: string[] = [];
    const observer = {
      next: (record: unknown) => heard.push(record === null ? 'missing' : 'there'),
      error: () => heard.push('failed'),
    };
    TestBed.inject(CategoryService).getCategory(1).subscribe(observer);
    TestBed.inject(CategoryService).getEventSelection('ete').subscribe(observer);
    TestBed.inject(PartnersListService).getPartnersList(12).subscribe(observer);
    // All three requests are pending by now and get the same answer, so heard ends with one
    // outcome per service.
    network.match(() => true).forEach((request) => request.flush(answer));
    expect(heard).toEqual([outcome, outcome, outcome]);
  });

  it('encode the code of an event as one path segment', () => {
    TestBed.inject(CategoryService).getEventSelection('../../user/logout').subscribe();
    // Each slash becomes %2F, so the dots before it cannot lead to another path.
    network.expectOne('/:apiKey/partners-list/event-selections/..%2F..%2Fuser%2Flogout');
  });

  // The list may sit in content.partners.results or directly in content.results, the code may be
  // text, and null entries are dropped.
  it.each([
    ['what was found', { code: 1, content: { partners: { results: [noordwind] } } }, [tile]],
    [
      'what was found by a suggestion',
      { code: '1', content: { results: [noordwind, null] } },
      [tile],
    ],
    ['nothing after a refusal', { code: 2, content: { partners: { results: [noordwind] } } }, []],
    ['nothing, whatever the code', { code: 2, message_code: 'partner_search.none.found' }, []],
    ['nothing without a list', { code: 1, content: { partners: null } }, []],
    ['nothing without content', { code: 1 }, []],
  ])('search by keywords: %s', (_, answer, expected) => {
    const given = vi.fn();
    TestBed.inject(SearchService).search('sail').subscribe(given);
    network.expectOne('/:apiKey/partner/search').flush(answer);
    expect(given).toHaveBeenCalledWith(expected);
  });

  it('fail if the search is refused for another reason', () => {
    const failed = vi.fn();
    TestBed.inject(SearchService).search('sail').subscribe({ error: failed });
    // Also code 2, but with another message code than partner_search.none.found: this is an error
    // and not an empty result.
    const answer = { code: 2, message_code: 'user.error.invalid_program' };
    network.expectOne('/:apiKey/partner/search').flush(answer);
    expect(failed).toHaveBeenCalledOnce();
  });

  it('page through results that come without their position', () => {
    const given = vi.fn();
    const request = { limit: 15, offset: 30, filters: [], tags: [] };
    TestBed.inject(SearchService).catalogSearch(request).subscribe(given);
    // Here results is an object keyed by position, total is text, and limit and offset are absent.
    // The service makes an array and a number of the first two and takes 15 and 30 from the
    // request.
    network.expectOne('/partner/catalog-search').flush({ results: { 3: noordwind }, total: '31' });
    expect(given).toHaveBeenCalledWith({ results: [tile], total: 31, limit: 15, offset: 30 });
  });
});
