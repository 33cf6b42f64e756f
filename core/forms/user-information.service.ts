const FIRST_YEAR = 1900;
const LEAST_AGE = 13;

/** Which dates a member can have been born on. */
export class UserInformationService {
  static getMinYear(): number {
    return FIRST_YEAR;
  }

  static getMaxYear(): number {
    return new Date().getFullYear() - LEAST_AGE;
  }

  /** Months count from 1. */
  static getMaxDayForMonthAndYear(month: number, year: number): number {
    return new Date(year, month, 0).getDate();
  }
}
