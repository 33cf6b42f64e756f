import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SettingsService } from '../programme/settings.service';
import { accountPages } from './account-pages';

@Component({
  selector: 'core-account-navbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountNavbarComponent {
  private readonly programme = inject(SettingsService).definition;

  /** Number of the current entry */
  readonly step = input<number>();

  protected readonly entries = computed(() =>
    accountPages(this.programme()?.modules).filter(({ step }) => step !== undefined),
  );
}
