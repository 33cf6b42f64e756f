import { Pipe, type PipeTransform } from '@angular/core';
import { linksInNewTab } from './page-links';

/** Makes the links of a text open in a new tab: `[innerHTML]="offer.terms | externalLinkInString"`. */
@Pipe({ name: 'externalLinkInString' })
export class ExternalLinkInStringPipe implements PipeTransform {
  transform(markup: string): string {
    return markup?.includes('href') ? linksInNewTab(markup) : markup;
  }
}
