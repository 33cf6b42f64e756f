/*
 * Adds a choice of input type to the field it extends, `text` unless the parent sets another;
 * value handling is inherited from `TypedField`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';

/** One line of text. */
@Component({
  selector: 'core-forms-text-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './text-field.component.html',
})
export class DefaultTextFieldComponent extends TypedField {
  readonly type = input<'text' | 'email' | 'tel' | 'search'>('text');
}
