/*
 * Shows up to two badges for a partner, one for `is_new` and one for `is_flash`. The flags are
 * tested separately, so both badges, one or none can appear. The module condition
 * `partners_new_and_flash` stands around them both.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import type { PartnerThumbnail } from '@core/partners/partner.model';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { BadgeComponent } from '../../badge/badge.component';

/** The badges "new" and "for a short time", if the programme uses them. */
@Component({
  selector: 'app-new-badges',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BadgeComponent, IfModulesEnabledDirective, TextDirective],
  template: `
    <ng-container *coreIfModulesEnabled="['partners_new_and_flash']">
      @if (partner()?.is_new) {
        <app-badge tone="card" coreText="ZELBO.partner.list_partners.picto.new"></app-badge>
      }
      @if (partner()?.is_flash) {
        <app-badge tone="deadline" coreText="ZELBO.partner.list_partners.picto.flash"></app-badge>
      }
    </ng-container>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1);
    }
  `,
})
export class NewBadgesComponent {
  /**
   * Can be left out or null: the `?.` in the template then gives no badge, so callers can pass a
   * partner they do not have yet.
   */
  readonly partner = input<PartnerThumbnail | null>();
}
