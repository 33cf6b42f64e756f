/*
 * Opens the dialog that shows where to find the card number. The images come from the programme's
 * definition and are handed over as the dialog's data.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TemplateService } from '../screens/template.service';
import { SettingsService } from '../programme/settings.service';

/** Opens an explanation of where the card number is printed, if the programme has one. */
@Component({
  selector: 'core-find-card-number',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultFindCardNumberComponent {
  private readonly templates = inject(TemplateService);

  protected readonly panelClass: string | undefined = undefined;

  private readonly program = inject(SettingsService).definition;
  /**
   * Undefined until the definition has arrived, and also if any level down to the image list is
   * absent.
   */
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
