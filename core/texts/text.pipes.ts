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
