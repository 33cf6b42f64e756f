/*
 * Puts the projected options into a native select and reports back to the form: a change event
 * passes the chosen value to registeredOnChanged, and a blur calls registeredOnTouched. The value
 * to show travels the other way, from text() to coreBoxState.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
} from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { FieldControl } from './field-control';

/** A select box. The content of the tag are its options. */
@Component({
  selector: 'core-forms-select-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <select
      class="field-input"
      [attr.id]="id() || null"
      [attr.name]="name() || null"
      [attr.aria-required]="isRequired()"
      [attr.aria-invalid]="errorLine() ? true : null"
      [attr.aria-describedby]="errorLine()"
      [disabled]="isDisabled()"
      [coreBoxState]="text()"
      (change)="onValueChanged($event)"
      (blur)="registeredOnTouched?.()"
    >
      <ng-content />
    </select>
  `,
})
export class DefaultSelectFieldComponent extends FieldControl {
  readonly disabled = input(false, { transform: booleanAttribute });

  /**
   * Either source is enough: a field that the form has disabled stays so even if the disabled
   * input is false.
   */
  protected readonly isDisabled = computed(() => this.disabled() || this.disabledByForm());

  onValueChanged(event: Event): void {
    // A select's value is a string, so an option for 3 gives the form '3'.
    this.registeredOnChanged?.((event.target as HTMLSelectElement).value);
  }
}
