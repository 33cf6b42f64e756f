/*
 * Checks the pagination inside a routed page: the numbers it offers, how it reads `page` from the
 * URL and when it reports a selection. `open` sets the shared record, empties the list of
 * selections and starts the router at an address. The tests then compare the reported offsets with
 * the URL. Offsets count from 0 and the URL from 1, so offset 2 belongs to `page=3`.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { DefaultPaginationComponent } from './pagination.component';
import type { CustomPagination } from './pagination.model';

/**
 * Kept outside the component so that a test can change the totals while the page is shown.
 */
const record = signal<CustomPagination | null>(null);
const selected: number[] = [];

@Component({
  selector: 'app-page',
  imports: [DefaultPaginationComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<core-pagination [pagination]="record()" (pageSelected)="select($event.offset)" />`,
})
class PageComponent {
  readonly record = record;
  readonly select = (offset: number) => selected.push(offset);
}

@Component({ selector: 'app-other', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class OtherComponent {}

describe('DefaultPaginationComponent', () => {
  let harness: RouterTestingHarness;

  async function open(address: string, nbElementsTotal: number) {
    // Ten elements to a page, so 25 elements make three pages.
    record.set({ nbElementsTotal, nbElementsPage: 10 });
    // Emptied in place, because `PageComponent` pushes to this same array.
    selected.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideRouter([
          { path: 'list', component: PageComponent },
          { path: '**', component: OtherComponent },
        ]),
      ],
    });
    harness = await RouterTestingHarness.create(address);
    await harness.fixture.whenStable();
  }
  // Joins the labels into one line with single spaces. Gives an empty string on a page without
  // pagination.
  const shown = () =>
    (harness.routeNativeElement?.querySelector('nav')?.textContent ?? '')
      .replaceAll(/\s+/g, ' ')
      .trim();
  const url = () => TestBed.inject(Router).url;

  // Seven pages are listed in full. From eight on, a gap appears: after the 5 on page 4, but
  // before the 4 on page 5. Even an empty list offers page 1.
  it.each([
    [0, 1, '1'],
    [11, 1, '1 2'],
    [70, 4, '1 2 3 4 5 6 7'],
    [80, 4, '1 2 3 4 5 … 8'],
    [80, 5, '1 … 4 5 6 7 8'],
    [100, 5, '1 … 4 5 6 … 10'],
    [100, 7, '1 … 6 7 8 9 10'],
  ])('of %s elements, on page %s, offers "%s"', async (total, page, expected) => {
    await open(`/list?page=${page}`, total);
    expect(shown()).toBe(expected);
  });

  // With three pages, `page=99` ends on the last one, and `0` or `x` on the first. The URL is
  // corrected to match the reported offset.
  it.each([
    ['/list', 0],
    ['/list?page=3&a=1', 2],
    ['/list?page=99', 2],
    ['/list?page=0', 0],
    ['/list?page=x', 0],
  ])('reads the page from %s', async (address, offset) => {
    await open(address, 25);
    expect([selected, url()]).toEqual([[offset], `/list?page=${offset + 1}`]);
  });

  it('keeps the page number in the URL, and removes it from the next page', async () => {
    await open('/list', 25);
    const buttons = [...(harness.routeNativeElement?.querySelectorAll('button') ?? [])];
    // The last button leads one page on, not to the last page: offset 1, where the last would be
    // 2.
    buttons.at(-1)?.click();
    await harness.fixture.whenStable();
    expect([selected, url()]).toEqual([[0, 1], '/list?page=2']);

    // Fifteen elements still make two pages, so page 2 remains valid and nothing new is reported.
    record.set({ nbElementsTotal: 15, nbElementsPage: 10 });
    await harness.fixture.whenStable();
    expect(selected).toEqual([0, 1]);

    // A page number that changes through navigation is reported like a click.
    await harness.navigateByUrl('/list?page=1');
    await harness.fixture.whenStable();
    expect(selected).toEqual([0, 1, 0]);

    // The number belongs to the list that was left, so it is removed even though this address
    // brings its own. Other parameters stay.
    await harness.navigateByUrl('/other?page=1&a=2');
    await harness.fixture.whenStable();
    expect(url()).toBe('/other?a=2');
  });

  it('leaves the page number to the page that Back returns to', async () => {
    await open('/other?page=2', 25);
    await harness.navigateByUrl('/list');
    await harness.fixture.whenStable();
    // The harness does not start this listener. Without it, Back would change the location but not
    // make the router navigate.
    TestBed.inject(Router).setUpLocationChangeListener();
    TestBed.inject(Location).back();
    await harness.fixture.whenStable();
    // Back takes effect asynchronously, so the URL is polled. The second check, once the page has
    // settled, would notice a number that is removed late.
    await vi.waitFor(() => expect(url()).toBe('/other?page=2'));
    await harness.fixture.whenStable();
    expect(url()).toBe('/other?page=2');
  });
});
