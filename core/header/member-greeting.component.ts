import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAuthenticatedUser } from '../session/user.selectors';

@Component({
  selector: 'core-member-greeting',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultMemberGreetingComponent {
  private readonly user = inject(Store).selectSignal(selectAuthenticatedUser);

  /** Translation key; null if the member chose no civility. */
  protected readonly civility = computed(() => {
    const { civility } = this.user() || {};
    if (String(civility) === '1') return 'ZELBO.toolbar.cta.my-account.male';
    return String(civility) === '2' ? 'ZELBO.toolbar.cta.my-account.female' : null;
  });

  protected readonly name = computed(() => {
    const { firstname, lastname } = this.user() || {};
    return [firstname, lastname].filter(Boolean).join(' ');
  });
}
