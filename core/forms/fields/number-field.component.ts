/*
 * Shows a native number input and leaves the exchange with the form to `TypedField`, so the
 * control receives strings such as '7'.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';
import { TypedBoxDirective } from './typed-box.directive';

/** A number field. Its value is text, empty if the input is no number. */
@Component({
  selector: 'core-forms-number-field',
  imports: [BoxStateDirective, TypedBoxDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <input
      type="number"
      [coreTypedBox]="this"
      [coreBoxState]="text()"
      [attr.min]="min()"
      [attr.max]="max()"
    />
  `,
})
export class DefaultNumberFieldComponent extends TypedField {
  /**
   * Both bounds become mere attributes of the input; a limit the form must enforce needs a
   * validator on its control.
   */
  readonly min = input<number>();
  readonly max = input<number>();
  override readonly inputmode = input<string | undefined>('numeric');
}
