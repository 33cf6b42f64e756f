/*
 * Checks the day-first text of local dates and the list of years, with the clock fixed where the
 * current year matters.
 */
import { DateService } from './date.service';
import { UserInformationService } from './user-information.service';

describe('DateService', () => {
  it('formats the local date with the day first', () => {
    // Months count from 0, so 2 is March.
    expect(DateService.formatDate(new Date(2021, 2, 5))).toBe('05/03/2021');
    expect(DateService.formatDate(new Date(1999, 11, 25, 23, 59))).toBe('25/12/1999');
  });

  it('offers every year from 1900 to this one', () => {
    vi.useFakeTimers({ now: new Date(2025, 5, 1) });
    const years = DateService.getAvailableYears();
    expect(UserInformationService.getMaxYear()).toBe(2012);
    vi.useRealTimers();
    // Both ends are included: 2025 - 1900 + 1 = 126.
    expect([years.length, years[0], years.at(-1)]).toEqual([126, '1900', '2025']);
  });
});
