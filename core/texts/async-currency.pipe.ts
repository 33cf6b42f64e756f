import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, map, type Observable } from 'rxjs';
import { selectSelectedLang } from '../languages/lang.selectors';

/** An amount in euros as the interface language writes it: `{{ 12.5 | asyncCurrency | async }}`. */
@Pipe({ name: 'asyncCurrency' })
export class AsyncCurrencyPipe implements PipeTransform {
  private readonly store = inject(Store);

  /** `digits`: least whole digits, then least and most decimals, as in "1.0-2". */
  transform(value: number | string, digits = '1.2-2'): Observable<string> {
    return this.store.select(selectSelectedLang).pipe(
      filter((lang) => lang !== null),
      map(({ code }) => formatEuros(Number(value), code, digits)),
    );
  }
}

/** "20,06 %", with two decimals at most */
export const formatPercent = (value: number, langCode: string): string =>
  `${new Intl.NumberFormat(langCode, { maximumFractionDigits: 2 }).format(value)} %`;

export function formatEuros(value: number, langCode: string, digits = '1.2-2'): string {
  if (Number.isNaN(value)) return '';
  const [whole, least, most] = digits.split(/[.-]/).map(Number);
  return new Intl.NumberFormat(langCode, {
    style: 'currency',
    currency: 'EUR',
    minimumIntegerDigits: whole,
    minimumFractionDigits: least,
    maximumFractionDigits: most,
  }).format(value);
}
