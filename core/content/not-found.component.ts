import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The page for unknown addresses. */
@Component({
  selector: 'core-not-found',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultNotFoundComponent {}
