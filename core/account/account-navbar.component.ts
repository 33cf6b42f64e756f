/*
 * Lists the bar's entries for the enabled modules and finds the one to mark for the current
 * address. Both are computed, so they follow the settings and the URL; where several entries
 * match, the first in menu order wins.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CURRENT_URL } from '../addresses/current-url';
import { matchesUrlRules } from '../addresses/url-rule';
import { SettingsService } from '../programme/settings.service';
import { accountPages } from './account-pages';

@Component({
  selector: 'core-account-navbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountNavbarComponent {
  private readonly programme = inject(SettingsService).definition;
  private readonly url = inject(CURRENT_URL);

  /**
   * Only an explicit false hides a page: most pages leave isInBar out.
   */
  protected readonly entries = computed(() =>
    accountPages(this.programme()?.modules).filter(({ isInBar }) => isInBar !== false),
  );

  /** The entry of the current page, or of the page above it; undefined if the bar has none */
  readonly current = computed(() =>
    this.entries().find(({ path, contains = [] }) =>
      matchesUrlRules(this.url(), [{ url: `${path}(/[^?]*)?` }, ...contains]),
    ),
  );
}
