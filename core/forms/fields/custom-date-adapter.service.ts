/*
 * Adapts Material's native date adapter to day-first texts. `DAY_FIRST` serves as a marker:
 * `format` recognises it and writes the date itself, while format objects go on to the base class.
 * `parse` reads typed text back.
 */
import { inject, Injectable } from '@angular/core';
import { NativeDateAdapter, type MatDateFormats } from '@angular/material/core';
import { TranslateService } from '@ngx-translate/core';
import { DateService } from '../date.service';

const DAY_FIRST = 'DD/MM/YYYY';

/** Date formats of the calendars, independent of the browser */
export const DATE_FORMATS: MatDateFormats = {
  parse: { dateInput: DAY_FIRST },
  display: {
    dateInput: DAY_FIRST,
    monthYearLabel: { month: 'short', year: 'numeric' },
    dateA11yLabel: DAY_FIRST,
    monthYearA11yLabel: { month: 'long', year: 'numeric' },
  },
};

/** Date adapter with local dates and weeks that start on Monday */
@Injectable({ providedIn: 'root' })
export class CustomDateAdapterService extends NativeDateAdapter {
  constructor() {
    super();
    // French names serve until a language is set.
    this.setLocale(inject(TranslateService).getCurrentLang() ?? 'fr');
  }

  override getFirstDayOfWeek(): number {
    return 1;
  }

  override format(date: Date, format: object | string): string {
    return format === DAY_FIRST
      ? DateService.formatDate(date)
      : super.format(date, format as object);
  }

  override parse(value: unknown): Date | null {
    // Accepts one or two digits for day and month and any single non-digit between the parts, such
    // as 5.3.2021. Without a match the parts are undefined and the date is invalid.
    const [, day, month, year] = /^\s*(\d{1,2})\D(\d{1,2})\D(\d{4})\s*$/.exec(String(value)) ?? [];
    const date = new Date(Number(year), Number(month) - 1, Number(day));
    // A day beyond the month's end rolls over: 31/02/2021 becomes 3 March, and 3 is not 31, so the
    // result is null. NaN fails the comparison too.
    return value && date.getDate() === Number(day) ? date : null;
  }
}
