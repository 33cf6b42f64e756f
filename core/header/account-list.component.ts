import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { Logout } from '../session/logout.actions';
import { SettingsService } from '../programme/settings.service';
import { accountPages } from './account-pages';

/** The member's own pages, and the way out. */
@Component({
  selector: 'core-account-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountListComponent {
  private readonly store = inject(Store);
  private readonly setting = toSignal(inject(SettingsService).getSetting());

  protected readonly pages = computed(() => accountPages(this.setting()?.definition.modules));

  protected onLogoutClicked(): void {
    this.store.dispatch(Logout());
  }
}
