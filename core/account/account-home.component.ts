/*
 * Computes the tiles of the account home from the programme's modules.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { SettingsService } from '../programme/settings.service';
import { accountHomePages } from './account-pages';

@Component({
  selector: 'core-account-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountHomeComponent {
  private readonly programme = inject(SettingsService).definition;

  /**
   * While the definition is undefined, the favourites and the attestation are still listed.
   */
  protected readonly pages = computed(() => accountHomePages(this.programme()?.modules));
}
