/*
 * Accepts one post of unknown shape as its input, which is undefined until a parent sets it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One post of the programme. */
@Component({
  selector: 'core-instagram-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultInstagramItemComponent {
  readonly item = input<unknown>();
}
