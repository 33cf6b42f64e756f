import { Pipe, type PipeTransform } from '@angular/core';

/** Text key for an open or closed place: `{{ family.opened | openState | translate }}` */
@Pipe({ name: 'openState' })
export class OpenStatePipe implements PipeTransform {
  transform(isOpened: boolean | null | undefined): string {
    return isOpened ? 'ZELBO.place.place_item.state.opened' : 'ZELBO.place.place_item.state.closed';
  }
}
