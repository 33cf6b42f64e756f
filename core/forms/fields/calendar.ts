/*
 * Supplies what a Material calendar needs here: the date adapter, its formats and translated
 * button labels. A component lists the providers as its own, so the labels are translated when its
 * calendar texts are created.
 */
import { inject, Injectable, type Provider } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import { MatDatepickerIntl } from '@angular/material/datepicker';
import { TranslateService } from '@ngx-translate/core';
import { CustomDateAdapterService, DATE_FORMATS } from './custom-date-adapter.service';

/** Labels of the calendar's buttons for screen readers */
@Injectable()
export class CalendarTexts extends MatDatepickerIntl {
  /**
   * Must stay above the labels: field initialisers run in order, and each label already calls
   * `textOf`, which needs this service.
   */
  private readonly translations = inject(TranslateService);

  override calendarLabel = this.textOf('ZELBO.forms.calendar.title');
  override closeCalendarLabel = this.textOf('ZELBO.forms.calendar.close');
  override prevMonthLabel = this.textOf('ZELBO.forms.calendar.previous_month');
  override nextMonthLabel = this.textOf('ZELBO.forms.calendar.next_month');
  override prevYearLabel = this.textOf('ZELBO.forms.calendar.previous_year');
  override nextYearLabel = this.textOf('ZELBO.forms.calendar.next_year');
  override prevMultiYearLabel = this.textOf('ZELBO.forms.calendar.previous_years');
  override nextMultiYearLabel = this.textOf('ZELBO.forms.calendar.next_years');
  /**
   * Material names these two after the view they lead to: the month view shows days, the
   * multi-year view leads to the choice of year and month.
   */
  override switchToMonthViewLabel = this.textOf('ZELBO.forms.calendar.choose_day');
  override switchToMultiYearViewLabel = this.textOf('ZELBO.forms.calendar.choose_month');

  /**
   * Looks the key up once, without waiting for translations to load. A label keeps its text when
   * the language changes later.
   */
  private textOf(key: string): string {
    return this.translations.instant(key) as string;
  }
}

/** Providers for components that show a calendar */
export const CALENDAR_PROVIDERS: Provider[] = [
  { provide: DateAdapter, useClass: CustomDateAdapterService },
  { provide: MAT_DATE_FORMATS, useValue: DATE_FORMATS },
  { provide: MatDatepickerIntl, useClass: CalendarTexts },
];
