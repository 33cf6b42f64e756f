import { Pipe, type PipeTransform } from '@angular/core';

/** No space after the sixth pair */
const PAIRS = 6;

/** A phone number in pairs, the first in brackets: "02/123.45.67" gives "(02)12 34 56 7". */
@Pipe({ name: 'phone' })
export class PhonePipe implements PipeTransform {
  /** `replaceRegexp` matches the characters to remove. */
  transform(value: string | null | undefined, replaceRegexp?: RegExp | null): string | null {
    if (!value || !replaceRegexp) return null;
    const number = value.replace(new RegExp(replaceRegexp, 'g'), '').replace(/\s/g, '');
    const [first = '', ...others] = number.match(/..?/g) ?? [];
    const start = `${first && '('}${first}${first.length === 2 ? ')' : ' '}`;
    return others.reduce(
      (text, pair, index) => text + pair + (pair.length === 2 && index < PAIRS - 2 ? ' ' : ''),
      start,
    );
  }
}
