import { Pipe, type PipeTransform } from '@angular/core';

/** The text without its tags; a "<" that opens none stays. */
@Pipe({ name: 'stripHtml' })
export class StripHtmlPipe implements PipeTransform {
  transform(text: string): string {
    return text.replace(/<[^>]*>/g, '');
  }
}

/** Programme texts often come as one paragraph: shown inside a line, they go without it. */
@Pipe({ name: 'removeFirstPTag' })
export class RemoveFirstPTagPipe implements PipeTransform {
  transform(text: string): string {
    return text.replace(/<p>(.*?)<\/p>/, '$1');
  }
}

/** 1234567 gives "1 234 567". */
@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  transform(value: number | string): string {
    return String(value).replace(/(?!^)(?=(?:\d{3})+$)/g, ' ');
  }
}
