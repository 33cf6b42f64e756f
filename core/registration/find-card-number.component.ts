import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TemplateService } from '../screens/template.service';
import { SettingsService } from '../programme/settings.service';

/** Beside a card-number field: where a member finds the number. Programmes that tell nothing have none. */
@Component({
  selector: 'core-find-card-number',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultFindCardNumberComponent {
  private readonly templates = inject(TemplateService);

  protected readonly panelClass: string | undefined = undefined;

  private readonly program = inject(SettingsService).definition;
  readonly images = computed(
    () => this.program()?.webSettings?.images?.['pg-ou-trouver-num-carte'],
  );

  openCardInfos(): void {
    this.templates.openModal('findCardNumberModal', {
      data: this.images(),
      panelClass: this.panelClass,
    });
  }
}
