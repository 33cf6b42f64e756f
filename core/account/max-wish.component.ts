import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';

/** Shown to members who have reached the limit of recommendations. */
@Component({
  selector: 'core-max-wish',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMaxWishComponent {
  protected readonly isAlreadyOnWishList = inject(Router).url.includes('wish-list');
}
