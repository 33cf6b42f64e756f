import { Pipe, type PipeTransform } from '@angular/core';
import { linksInNewTab } from './page-links';

/** `[innerHTML]="offer.terms | externalLinkInString"`: its links open in a new tab. */
@Pipe({ name: 'externalLinkInString' })
export class ExternalLinkInStringPipe implements PipeTransform {
  transform(markup: string): string {
    return markup?.includes('href') ? linksInNewTab(markup) : markup;
  }
}
