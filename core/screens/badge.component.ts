import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Base of a badge. A client's subclass brings the view. */
@Component({
  selector: 'core-badge',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultBadgeComponent {
  readonly text = input<string>();
  readonly color = input<string>();
}
