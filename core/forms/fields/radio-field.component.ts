import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { BoxStateDirective, type BoxState } from './box-state.directive';
import { FieldControl } from './field-control';

/** A group of `core-forms-radio-button` */
@Component({
  selector: 'core-forms-radio-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'radiogroup',
    '[attr.aria-required]': 'isRequired()',
    '[attr.aria-invalid]': 'errorLine() ? true : null',
    '[attr.aria-describedby]': 'errorLine()',
    '(focusout)': 'registeredOnTouched?.()',
  },
  template: '<ng-content />',
})
export class DefaultRadioFieldComponent extends FieldControl {
  // Named after the native event, which the buttons keep to themselves.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<unknown>();

  readonly disabled = this.disabledByForm.asReadonly();

  isChosen(value: unknown, byDefault: boolean): boolean {
    const { value: chosen } = this.shown();
    return chosen === value || (byDefault && (chosen === undefined || chosen === null));
  }

  choose(value: unknown): void {
    this.shown.set({ value });
    this.registeredOnChanged?.(value);
    this.change.emit(value);
  }
}

/** A radio button. The content of the tag is its label. Buttons of one group share a `name`. */
@Component({
  selector: 'core-forms-radio-button',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.id]': 'null' },
  template: `
    <label class="field-choice" [class.field-choice--inline]="inline()">
      <input
        type="radio"
        [attr.id]="id() || null"
        [attr.name]="name() || null"
        [disabled]="disabled() || field?.disabled()"
        [coreBoxState]="state()"
        (change)="onChecked($event)"
      />
      <span><ng-content /></span>
    </label>
  `,
})
export class DefaultRadioButtonComponent {
  protected readonly field = inject(DefaultRadioFieldComponent, { optional: true });

  readonly id = input('');
  readonly name = input('');
  readonly value = input<unknown>();
  readonly inline = input(false, { transform: booleanAttribute });
  readonly checked = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly state = computed<BoxState>(() => ({
    checked: this.field?.isChosen(this.value(), this.checked()) ?? this.checked(),
  }));

  onChecked(event: Event): void {
    // Keeps the native event from listeners of the field's `change`, which expect a value.
    event.stopPropagation();
    this.field?.choose(this.value());
  }
}
