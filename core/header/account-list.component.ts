/*
 * Derives the account links from the programme's modules and hands signing out to the store by
 * dispatching `Logout`.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Logout } from '../session/logout.actions';
import { SettingsService } from '../programme/settings.service';
import { accountPages } from '../account/account-pages';

/** Links to the account pages, and the sign-out button. */
@Component({
  selector: 'core-account-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountListComponent {
  private readonly store = inject(Store);
  private readonly program = inject(SettingsService).definition;

  /**
   * Follows the definition's signal. While there is no definition, `accountPages` gets undefined
   * and returns only the pages that need no module.
   */
  protected readonly pages = computed(() => accountPages(this.program()?.modules));

  protected onLogoutClicked(): void {
    this.store.dispatch(Logout());
  }
}
