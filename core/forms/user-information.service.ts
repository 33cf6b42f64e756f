/**
 * Computes the limits of a birthday; the latest year moves with the device's clock.
 */
const FIRST_YEAR = 1900;
const LEAST_AGE = 13;

/** Limits of birthdays */
export class UserInformationService {
  static getMinYear(): number {
    return FIRST_YEAR;
  }

  static getMaxYear(): number {
    return new Date().getFullYear() - LEAST_AGE;
  }

  /** `month` starts at 1. */
  static getMaxDayForMonthAndYear(month: number, year: number): number {
    // Day 0 is the last day of the month before: 2 and 2024 give 29.
    return new Date(year, month, 0).getDate();
  }
}
