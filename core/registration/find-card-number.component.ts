import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, take } from 'rxjs';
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

  readonly images = toSignal(
    inject(SettingsService)
      .getSetting()
      .pipe(
        take(1),
        map(({ definition }) => definition.webSettings?.images?.['pg-ou-trouver-num-carte']),
      ),
  );

  openCardInfos(): void {
    this.templates.openModal('findCardNumberModal', {
      data: this.images(),
      panelClass: this.panelClass,
    });
  }
}
