/*
 * Reuses the core checkbox and its template, but lets the parent choose the type of value that
 * reaches the form control.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BoxStateDirective } from '@core/forms/fields/box-state.directive';
import { DefaultCheckboxFieldComponent } from '@core/forms/fields/checkbox-field.component';

/** A checkbox whose value is a boolean or a number */
@Component({
  selector: 'app-forms-checkbox-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: '../../../../../core/forms/fields/checkbox-field.component.html',
})
export class CheckboxFieldComponent extends DefaultCheckboxFieldComponent {
  /** Any value but "boolean" returns 1 and 0. */
  readonly returnValueType = input('boolean');

  /**
   * The type is read at each change, so switching `returnValueType` leaves the control's current
   * value alone until the next tick.
   */
  override onValueChanged(event: Event): void {
    const { checked } = event.target as HTMLInputElement;
    // Without a registered callback the change is dropped.
    this.registeredOnChanged?.(this.returnValueType() === 'boolean' ? checked : Number(checked));
  }
}
