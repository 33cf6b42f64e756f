/*
 * Date field for a birthday: behaviour and template both come from the core, and only the label
 * and the host class `field` are set here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BoxStateDirective } from '@core/forms/fields/box-state.directive';
import { DefaultDateFieldComponent } from '@core/forms/fields/date-field.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-form-date-field',
  imports: [BoxStateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'field' },
  templateUrl: '../../../../../core/forms/fields/date-field.component.html',
})
export class DateFieldComponent extends DefaultDateFieldComponent {
  /**
   * Replaces the base label, which the date field in the `date` folder keeps.
   */
  protected override readonly labelKey = 'ZELBO.register.step3.register_step3_form_birthday_label';
}
