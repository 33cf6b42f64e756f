import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAuthenticatedUser } from '../session/user.selectors';

/** Where members arrive. */
@Component({
  selector: 'core-home-connected',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultHomeConnectedComponent {
  private readonly user = inject(Store).selectSignal(selectAuthenticatedUser);

  /** Empty until the member's record has arrived. */
  protected readonly firstname = computed(() => (this.user() || undefined)?.firstname ?? '');
}
