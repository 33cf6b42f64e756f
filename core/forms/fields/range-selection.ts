import { Directive, effect, inject, Injectable, input } from '@angular/core';
import { DateAdapter } from '@angular/material/core';
import {
  DateRange,
  MAT_DATE_RANGE_SELECTION_STRATEGY,
  MatDateRangeInput,
  type MatDateRangeSelectionStrategy,
} from '@angular/material/datepicker';

/** Updates the calendar's range when a day is picked. */
@Injectable()
export class RangeSelectionStrategy implements MatDateRangeSelectionStrategy<Date> {
  private readonly dates = inject<DateAdapter<Date>>(DateAdapter);

  /** Maximum days between first and last; 0 for a single day */
  delta?: number;

  selectionFinished(date: Date | null, { start, end }: DateRange<Date>): DateRange<Date> {
    if (date && start && !end && this.dates.compareDate(date, start) >= 0) {
      return new DateRange(start, this.capped(start, date));
    }
    return new DateRange(date, this.delta === 0 ? date : null);
  }

  createPreview(activeDate: Date | null, { start, end }: DateRange<Date>): DateRange<Date> {
    return start && !end
      ? new DateRange(start, activeDate && this.capped(start, activeDate))
      : new DateRange<Date>(null, null);
  }

  private capped(start: Date, date: Date): Date {
    if (this.delta === undefined) return date;
    const last = this.dates.addCalendarDays(start, this.delta);
    return this.dates.compareDate(date, last) > 0 ? last : date;
  }
}

/** Labels the calendar of a range, which has no accessible name of its own. */
@Directive({ selector: 'mat-date-range-input[coreCalendarName]' })
export class CalendarNameDirective {
  /** Id of the labelling element */
  readonly coreCalendarName = input.required<string>();

  constructor() {
    inject<MatDateRangeInput<Date>>(MatDateRangeInput).getOverlayLabelId = this.coreCalendarName;
  }
}

/** Limits the length of a calendar's ranges. Null keeps the current limit. */
@Directive({
  selector: '[coreRange]',
  providers: [
    RangeSelectionStrategy,
    { provide: MAT_DATE_RANGE_SELECTION_STRATEGY, useExisting: RangeSelectionStrategy },
  ],
})
export class RangeDirective {
  private readonly strategy = inject(RangeSelectionStrategy, { self: true });

  readonly coreRange = input<number | null>();

  constructor() {
    effect(() => {
      const delta = this.coreRange();
      if (delta !== null) this.strategy.delta = delta;
    });
  }
}
