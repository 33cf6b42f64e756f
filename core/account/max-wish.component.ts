import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';

/** Tells a member that the programme takes no more recommendations from them for now. */
@Component({
  selector: 'core-max-wish',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMaxWishComponent {
  protected readonly isAlreadyOnWishList = inject(Router).url.includes('wish-list');
}
