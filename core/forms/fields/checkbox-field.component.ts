/*
 * Connects a native checkbox to a form control through the base class. Values from the form reach
 * the box through `state`, and a click goes back through `onValueChanged` as a boolean.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
} from '@angular/core';
import { BoxStateDirective, type BoxState } from './box-state.directive';
import { FieldControl } from './field-control';

/** A checkbox. The content of the tag is its label. */
@Component({
  selector: 'core-forms-checkbox-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './checkbox-field.component.html',
})
export class DefaultCheckboxFieldComponent extends FieldControl {
  /** Places the checkbox beside its siblings. */
  readonly inline = input(false, { transform: booleanAttribute });

  readonly disabled = this.disabledByForm.asReadonly();
  /**
   * Null, undefined and an empty text leave the box unchecked. Each computation makes a new
   * object, so the box is set again even if the value is equal.
   */
  protected readonly state = computed<BoxState>(() => ({ checked: Boolean(this.shown().value) }));

  onValueChanged(event: Event): void {
    this.registeredOnChanged?.((event.target as HTMLInputElement).checked);
  }
}
