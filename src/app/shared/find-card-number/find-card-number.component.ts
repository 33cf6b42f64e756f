/*
 * Gives the inherited card number component its own template and styles and replaces one of its
 * settings.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { DefaultFindCardNumberComponent } from '@core/registration/find-card-number.component';

@Component({
  selector: 'app-find-card-number',
  imports: [TrackingDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './find-card-number.component.html',
  styleUrl: './find-card-number.component.scss',
})
export class FindCardNumberComponent extends DefaultFindCardNumberComponent {
  /**
   * Set after the base constructor has run, so code in that constructor would still see the base
   * value.
   */
  protected override readonly panelClass = 'find_card_number_modal';
}
