import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAuthenticatedUser } from '../session/user.selectors';

/** The proof of the membership, with the member's name. */
@Component({
  selector: 'core-account-attestation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountAttestationComponent {
  private readonly user = inject(Store).selectSignal(selectAuthenticatedUser);

  protected readonly name = computed(() => {
    const { lastname, firstname } = this.user() || {};
    return `${lastname ?? ''} ${firstname ?? ''}`;
  });
}
