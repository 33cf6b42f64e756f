import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BoxStateDirective } from '@core/forms/fields/box-state.directive';
import { DefaultTextFieldComponent } from '@core/forms/fields/text-field.component';
import { TypedBoxDirective } from '@core/forms/fields/typed-box.directive';

/** A text field that shows errors while typing */
@Component({
  selector: 'app-forms-text-field',
  imports: [BoxStateDirective, TypedBoxDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keyup)': 'registeredOnTouched?.()' },
  template: '<input [attr.type]="type()" [coreTypedBox]="this" [coreBoxState]="text()" />',
})
export class TextFieldComponent extends DefaultTextFieldComponent {}
