/*
 * Tests the partner list through its rendered tiles and page buttons. Shared signals feed the
 * inputs, `open` creates the component, and `shown`, `pages` and `press` read or operate it. Since
 * signals, records and the route snapshot outlive a test, `beforeEach` puts the inputs back and
 * empties `asked`. After each change a test awaits `settle` before it looks at the page.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Subject, throwError } from 'rxjs';
import type { PartnerThumbnail } from '@core/partners/partner.model';
import { PartnerService } from '@core/partners/partner.service';
import type { Pagination } from '@core/partners/tiles/pagination.model';
import { settle, startSession } from '@core/session/session.testing';
import { PartnerThumbnailListComponent } from './partner-thumbnail-list.component';

/**
 * Taken off the class, so it runs without `this`.
 */
const { transformPartnerToPartnerThumbnail } = PartnerService;

/**
 * Ids count up from `first`: `partners(2, 7)` gives P7 and P8.
 */
const partners = (count: number, first = 1): PartnerThumbnail[] =>
  Array.from({ length: count }, (_, index) =>
    transformPartnerToPartnerThumbnail({
      id: first + index,
      name: `P${first + index}`,
      slug: `p${first + index}`,
    }),
  );

describe('PartnerThumbnailListComponent', () => {
  // A signal is itself a function, so it can be passed to `inputBinding` directly, and setting it
  // later changes the input of the running component.
  const inputs = {
    partners: signal<PartnerThumbnail[] | null>(null),
    pagination: signal<Pagination | undefined>(undefined),
    type: signal<string | undefined>(undefined),
    maxItems: signal(4),
    mode: signal('card'),
    shouldInitFavorite: signal(true),
  };
  // Each entry is the event name, a space and the value. Events without a value keep the trailing
  // space, as in "first ".
  const asked: string[] = [];
  const partnersLoaded = vi.fn();
  const snapshot = { params: {}, data: {}, queryParamMap: convertToParamMap({}) };
  let element: HTMLElement;

  async function open(query: Record<string, string> = {}) {
    // The route provider holds this same snapshot object, so the query must be put in before the
    // component is created.
    snapshot.queryParamMap = convertToParamMap(query);
    const fixture = TestBed.createComponent(PartnerThumbnailListComponent, {
      bindings: [
        ...Object.entries(inputs).map(([name, value]) => inputBinding(name, value)),
        ...['first', 'previous', 'next', 'last', 'page'].map((name) =>
          outputBinding<unknown>(name, (value) => asked.push(`${name} ${String(value ?? '')}`)),
        ),
        outputBinding('partnersLoaded', partnersLoaded),
      ],
    });
    element = fixture.nativeElement as HTMLElement;
    await settle();
  }

  /** Names on the tiles; "-" for a placeholder */
  const shown = () =>
    [...element.querySelectorAll('app-partner-thumbnail-item')]
      .map((tile) => tile.querySelector('.name')?.textContent ?? '-')
      .join(' ');
  // Buttons that have only an icon add an empty string, so three pages read "123".
  const pages = () =>
    [...element.querySelectorAll('nav button')].map((button) => button.textContent.trim()).join('');
  async function press(label: string) {
    // Finds a button by the end of its accessible name or by its exact text, so "last" and "4"
    // both work. With no match, nothing is pressed.
    const button = [...element.querySelectorAll<HTMLButtonElement>('nav button')].find(
      ({ ariaLabel, textContent }) => ariaLabel?.endsWith(label) || textContent.trim() === label,
    );
    button?.click();
    await settle();
  }

  beforeEach(() => {
    TestBed.overrideProvider(ActivatedRoute, { useValue: { snapshot } });
    startSession([]);
    window.scrollTo = vi.fn();
    for (const [name, value] of Object.entries({ maxItems: 4, mode: 'card' })) {
      (inputs as Record<string, { set(value: unknown): void }>)[name].set(value);
    }
    inputs.partners.set(null);
    inputs.pagination.set(undefined);
    inputs.type.set(undefined);
    inputs.shouldInitFavorite.set(true);
    asked.length = 0;
  });

  // Null means still loading, an empty array means no results. While loading, `maxItems` sets the
  // number of placeholders until a pagination with its own limit replaces it.
  it('shows placeholders until the partners arrive', async () => {
    inputs.maxItems.set(3);
    await open();
    expect(shown()).toBe('- - -');
    inputs.pagination.set({ offset: 0, limit: 5 });
    await settle();
    expect(shown()).toBe('- - - - -');

    inputs.partners.set([]);
    await settle();
    expect(shown()).toBe('');
    expect(element.textContent).toContain('ZELBO.partner.list_partners.empty');
  });

  // Five partners at two a page make three pages: P1 P2, P3 P4 and P5.
  it('pages on the client and starts at page 1 with new partners', async () => {
    inputs.pagination.set({ offset: 0, limit: 2 });
    inputs.partners.set(partners(5));
    await open();
    expect([shown(), pages()]).toEqual(['P1 P2', '123']);
    await press('last');
    expect(shown()).toBe('P5');
    await press('previous');
    expect(shown()).toBe('P3 P4');

    // A new array with the same partners keeps page 2; a new pagination object, set next, returns
    // to page 1.
    inputs.partners.set(partners(5));
    await settle();
    expect(shown()).toBe('P3 P4');
    inputs.pagination.set({ offset: 0, limit: 2 });
    await settle();
    expect([shown(), pages()]).toEqual(['P1 P2', '123']);

    await press('next');
    // Different partners also return to page 1. The two set afterwards fit on one page, so the
    // page buttons vanish.
    inputs.partners.set(partners(5, 11));
    await settle();
    expect(shown()).toBe('P11 P12');

    inputs.partners.set(partners(2, 7));
    await settle();
    expect([shown(), pages()]).toEqual(['P7 P8', '']);
  });

  // The server has already cut the page: all three partners are shown despite the limit of 2.
  // Button "4" emits 3, since the event counts pages from 0.
  it('emits page changes with server-side pagination', async () => {
    const record = { offset: 2, limit: 2, total: 9, currentPage: 2, lastPage: 5 };
    inputs.pagination.set({ ...record, isServerSide: true });
    inputs.partners.set(partners(3));
    await open();
    expect([shown(), pages()]).toEqual(['P1 P2 P3', '12345']);
    for (const label of ['first', 'previous', '4', 'next', 'last']) await press(label);
    expect(asked).toEqual(['first ', 'previous ', 'page 3', 'next ', 'last ']);
    expect(shown()).toBe('P1 P2 P3');
  });

  // With three pages, 99 is brought down to the last one, while 0 and text that is no number open
  // the first.
  it.each([
    ['3', 'P5'],
    ['99', 'P5'],
    ['0', 'P1 P2'],
    ['x', 'P1 P2'],
  ])('opens page %s of the address', async (page, expected) => {
    inputs.shouldInitFavorite.set(false);
    inputs.pagination.set({ offset: 0, limit: 2 });
    inputs.partners.set(partners(5));
    await open({ page });
    expect(shown()).toBe(expected);
  });

  // The first call fails and shows `app-failed`; its button asks again. Ten partners come back,
  // but only four are shown.
  it('loads a selection, limits it to `maxItems`, and retries after a failure', async () => {
    const service = TestBed.inject(PartnerService);
    const getSelections = vi
      .spyOn(service, 'getSelections')
      .mockReturnValueOnce(throwError(() => new Error('offline')));
    inputs.type.set('other');
    await open();
    expect([shown(), element.querySelector('app-failed') !== null]).toEqual(['', true]);

    const answer = new Subject<{ partners: PartnerThumbnail[] }>();
    getSelections.mockReturnValue(answer);
    element.querySelector<HTMLButtonElement>('app-failed button')?.click();
    // A Subject does not replay, so the retry must have subscribed before the answer is sent.
    await settle();
    answer.next({ partners: partners(10) });
    await settle();
    expect(getSelections).toHaveBeenLastCalledWith('other', 4);
    expect(shown()).toBe('P1 P2 P3 P4');
  });

  // A failure is reported as a count of 0, so a parent waiting for the event still hears it.
  it('emits 0 last seen partners after a failure', async () => {
    vi.spyOn(TestBed.inject(PartnerService), 'getUserPartnersLastSeen').mockReturnValue(
      throwError(() => new Error('offline')),
    );
    inputs.type.set('user_partner_last_seen');
    await open();
    expect(partnersLoaded).toHaveBeenCalledWith(0);
  });
});
