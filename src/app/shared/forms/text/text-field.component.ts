import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BoxStateDirective } from '@core/forms/box-state.directive';
import { DefaultTextFieldComponent } from '@core/forms/text-field.component';

/** One line of text whose errors show while the member types, not only once they leave. */
@Component({
  selector: 'app-forms-text-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keyup)': 'registeredOnTouched?.()' },
  templateUrl: '../../../../../core/forms/text-field.component.html',
})
export class TextFieldComponent extends DefaultTextFieldComponent {}
