/*
 * Turns the signed-in user of the store into the display name, which follows each new user record.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAuthenticatedUser } from '../session/user.selectors';

/** The membership card and attestation. */
@Component({
  selector: 'core-account-attestation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountAttestationComponent {
  private readonly user = inject(Store).selectSignal(selectAuthenticatedUser);

  /**
   * Last name first; without a user, the result is one space.
   */
  protected readonly name = computed(() => {
    const { lastname, firstname } = this.user() || {};
    return `${lastname ?? ''} ${firstname ?? ''}`;
  });
}
