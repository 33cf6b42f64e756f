/*
 * Checks how picked days become a range, how its preview is limited, which days are allowed and
 * how dates are parsed. The strategy is tested without a calendar: a test sets `delta` itself,
 * then passes the current range and the picked day.
 */
import { TestBed } from '@angular/core/testing';
import { DateAdapter } from '@angular/material/core';
import { DateRange } from '@angular/material/datepicker';
import { provideTranslateService } from '@ngx-translate/core';
import { CustomDateAdapterService } from './custom-date-adapter.service';
import { DefaultRangeFieldComponent } from './range-field.component';
import { RangeSelectionStrategy } from './range-selection';

/**
 * Month 5 is June, as months count from 0. Days beyond 30 run on into the next months: 33 is 3
 * July.
 */
const june = (day: number) => new Date(2030, 5, day);

/**
 * Returns a strategy without a limit, since `delta` is still undefined.
 */
function setUp() {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      RangeSelectionStrategy,
      { provide: DateAdapter, useClass: CustomDateAdapterService },
    ],
  });
  return TestBed.inject(RangeSelectionStrategy);
}

describe('date range', () => {
  // Columns are the title, the limit, the range before the pick, the picked day and the range
  // expected after it. With a limit of 7 and a start on the 10th, picking the 20th gives the 17th.
  it.each<[string, number | undefined, (number | null)[], number | null, (number | null)[]]>([
    ['the first pick starts', 7, [null, null], 10, [10, null]],
    ['the second ends', 7, [10, null], 14, [10, 14]],
    ['the same day twice is one day', 7, [10, null], 10, [10, 10]],
    ['too late a day is brought back', 7, [10, null], 20, [10, 17]],
    ['the limit runs into the next month', 5, [28, null], 40, [28, 33]],
    ['an earlier day moves the start', 7, [10, null], 8, [8, null]],
    ['a whole range gives way to a new one', 7, [10, 14], 12, [12, null]],
    ['one day is both', 0, [3, 3], 10, [10, 10]],
    ['no limit', undefined, [1, null], 300, [1, 300]],
    ['a cancelled range is empty', 7, [10, null], null, [null, null]],
  ])('%s', (_, delta, [start, end], picked, expected) => {
    const strategy = setUp();
    strategy.delta = delta;
    const dayOf = (day: number | null) => (day === null ? null : june(day));
    const range = strategy.selectionFinished(
      dayOf(picked),
      new DateRange(dayOf(start), dayOf(end)),
    );
    expect([range.start, range.end]).toEqual(expected.map(dayOf));
  });

  it('limits the preview to the maximum range', () => {
    const strategy = setUp();
    strategy.delta = 7;
    // The pointer is 15 days after the start, so the preview stops at the 17th, just as a pick
    // would.
    const preview = strategy.createPreview(june(25), new DateRange(june(10), null));
    expect([preview.start, preview.end]).toEqual([june(10), june(17)]);
    // A complete range has no preview, because the next pick starts a new one.
    expect(strategy.createPreview(june(25), new DateRange(june(10), june(12))).start).toBeNull();
  });

  it('allows today, but no earlier day', () => {
    // One minute before midnight, a comparison with the current time would wrongly reject today,
    // whose date starts at 0:00.
    vi.useFakeTimers({ now: new Date(2030, 5, 10, 23, 59) });
    const { isDateAllowed } = DefaultRangeFieldComponent.prototype;
    expect([june(9), june(10), june(11)].map(isDateAllowed)).toEqual([false, true, true]);
    vi.useRealTimers();
  });

  it('parses dates with the day first, and starts weeks on Monday', () => {
    setUp();
    const dates = TestBed.inject(CustomDateAdapterService);
    expect(dates.parse('05/06/2030')).toEqual(june(5));
    // June has 30 days, so the 31st must give null and not roll over to 1 July.
    expect([dates.parse('31/06/2030'), dates.parse('soon'), dates.parse(null)]).toEqual([
      null,
      null,
      null,
    ]);
    expect(dates.getFirstDayOfWeek()).toBe(1);
  });
});
