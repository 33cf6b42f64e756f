import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Logout } from '../session/logout.actions';
import { SettingsService } from '../programme/settings.service';
import { accountPages } from '../account/account-pages';

/** The member's own pages, and the way out. */
@Component({
  selector: 'core-account-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountListComponent {
  private readonly store = inject(Store);
  private readonly program = inject(SettingsService).definition;

  protected readonly pages = computed(() => accountPages(this.program()?.modules));

  protected onLogoutClicked(): void {
    this.store.dispatch(Logout());
  }
}
