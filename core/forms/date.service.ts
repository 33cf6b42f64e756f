/*
 * Turns dates into the day-first text of the forms and lists the years to choose from, using
 * static methods that need no injected instance.
 */
import { Injectable } from '@angular/core';
import { UserInformationService } from './user-information.service';

const twoDigits = (part: number) => String(part).padStart(2, '0');

@Injectable({ providedIn: 'root' })
export class DateService {
  /** The local date as 05/03/2021 */
  static formatDate(date: Date): string {
    // `getMonth()` counts from 0, so March is 2 and needs the 1 to become "03".
    return `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}/${date.getFullYear()}`;
  }

  static getDateFromPhpDateObject(object: { date: string }): string {
    return object.date;
  }

  static getAvailableYears(): string[] {
    const first = UserInformationService.getMinYear();
    // The 1 includes the current year itself.
    const count = new Date().getFullYear() - first + 1;
    return Array.from({ length: count }, (_, index) => String(first + index));
  }
}
