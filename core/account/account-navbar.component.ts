import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SettingsService } from '../programme/settings.service';
import { accountPages } from './account-pages';

/** Leads from one account page to the others. */
@Component({
  selector: 'core-account-navbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountNavbarComponent {
  private readonly programme = inject(SettingsService).definition;

  /** The number of the entry that stands for the page around the bar */
  readonly step = input<number>();

  protected readonly entries = computed(() =>
    accountPages(this.programme()?.modules).filter(({ step }) => step !== undefined),
  );
}
