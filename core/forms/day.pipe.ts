import { Pipe, type PipeTransform } from '@angular/core';
import { DateService } from './date.service';

/** A date as 05/03/2021, in both languages */
@Pipe({ name: 'day' })
export class DayPipe implements PipeTransform {
  transform(date: Date | null): string {
    return date ? DateService.formatDate(date) : '';
  }
}
