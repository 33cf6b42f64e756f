import { Pipe, type PipeTransform } from '@angular/core';

/** Removes tags. A "<" that opens no tag stays. */
@Pipe({ name: 'stripHtml' })
export class StripHtmlPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return (text ?? '').replace(/<[^>]*>/g, '');
  }
}

/** Unwraps a text that is one paragraph, for use inside a line. */
@Pipe({ name: 'removeFirstPTag' })
export class RemoveFirstPTagPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return (text ?? '').replace(/<p>(.*?)<\/p>/, '$1');
  }
}

/** 1234567 gives "1 234 567". */
@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  transform(value: number | string): string {
    return String(value).replace(/(?!^)(?=(?:\d{3})+$)/g, ' ');
  }
}
