/*
 * Renders a one-line input of one of four text types. The component hands itself to coreTypedBox,
 * which binds the box's attributes and events to it, while text() goes to coreBoxState.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';
import { TypedBoxDirective } from './typed-box.directive';

@Component({
  selector: 'core-forms-text-field',
  imports: [BoxStateDirective, TypedBoxDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<input [attr.type]="type()" [coreTypedBox]="this" [coreBoxState]="text()" />',
})
export class DefaultTextFieldComponent extends TypedField {
  readonly type = input<'text' | 'email' | 'tel' | 'search'>('text');
}
