import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Where addresses end that lead to no page. */
@Component({
  selector: 'core-not-found',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultNotFoundComponent {}
