/*
 * Binds a native number input to the inherited field members directly, without coreTypedBox. Both
 * input and change events go to onValueChanged, and text() goes to coreBoxState. Unless inputmode
 * is set, it falls back to 'numeric'.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';

/** A number. The form gets its text, which is empty as long as the box holds no number. */
@Component({
  selector: 'core-forms-number-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <input
      type="number"
      class="field-input"
      [attr.id]="id() || null"
      [attr.name]="name() || null"
      [attr.placeholder]="placeholder() || null"
      [attr.autocomplete]="autocomplete()"
      [attr.inputmode]="inputmode() ?? 'numeric'"
      [attr.min]="min()"
      [attr.max]="max()"
      [attr.aria-invalid]="errorLine() ? true : null"
      [attr.aria-describedby]="errorLine()"
      [disabled]="disabled()"
      [coreBoxState]="text()"
      (input)="onValueChanged($event)"
      (change)="onValueChanged($event)"
      (blur)="registeredOnTouched?.()"
    />
  `,
})
export class DefaultNumberFieldComponent extends TypedField {
  /**
   * Both limits only become attributes: with max 10, a typed 12 still reaches the form. Left
   * undefined, the attribute is omitted.
   */
  readonly min = input<number>();
  readonly max = input<number>();
}
