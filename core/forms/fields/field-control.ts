import {
  computed,
  Directive,
  inject,
  input,
  signal,
  type AfterContentChecked,
} from '@angular/core';
import {
  FormArray,
  FormGroup,
  NgControl,
  type AbstractControl,
  type ControlValueAccessor,
} from '@angular/forms';
import type { BoxState } from './box-state.directive';
import { checkViewWith, errorLineId } from './control-changes';

/** Base class of all fields: a form control can bind to their tag. */
@Directive({
  // The id moves to the native input: labels would else point at the host.
  host: { '[attr.id]': 'null' },
})
export abstract class FieldControl implements ControlValueAccessor, AfterContentChecked {
  private readonly binding = inject(NgControl, { self: true, optional: true });
  protected readonly control = signal<AbstractControl | null>(null);

  readonly id = input('');
  readonly name = input('');

  /** The value to show; a new object for each write */
  protected readonly shown = signal<{ readonly value: unknown }>({ value: undefined });
  readonly value = computed(() => this.shown().value);
  protected readonly text = computed<BoxState>(() => ({ value: textOf(this.shown().value) }));

  protected readonly disabledByForm = signal(false);

  protected registeredOnChanged?: (value: unknown) => void;
  registeredOnTouched?: () => void;

  constructor() {
    if (this.binding) this.binding.valueAccessor = this;
    checkViewWith(this.control);
  }

  ngAfterContentChecked(): void {
    // `NgControl` gets its control after this constructor, and may change it.
    this.control.set(this.binding?.control ?? null);
  }

  writeValue(value: unknown): void {
    this.shown.set({ value });
  }

  registerOnChange(callback: (value: unknown) => void): void {
    this.registeredOnChanged = callback;
  }

  registerOnTouched(callback: () => void): void {
    this.registeredOnTouched = callback;
  }

  setDisabledState(disabled: boolean): void {
    this.disabledByForm.set(disabled);
  }

  /** Required fields have a star in their label. */
  isRequired(control: AbstractControl | null = this.control()): boolean {
    return hasRequiredField(control);
  }

  /** Id of the visible error; null if there is none */
  errorLine(control = this.control()): string | null {
    return control?.invalid && control.touched ? errorLineId(control) : null;
  }
}

/** Base class of text fields, which update the form at each input event */
@Directive()
export abstract class TypedField extends FieldControl {
  readonly placeholder = input('');
  readonly autocomplete = input<string>();
  readonly inputmode = input<string>();

  readonly disabled = this.disabledByForm.asReadonly();

  onValueChanged(event: Event): void {
    this.registeredOnChanged?.((event.target as HTMLInputElement).value);
  }
}

/** Whether a control, or a descendant, is required */
export function hasRequiredField(control: AbstractControl | null | undefined): boolean {
  if (control instanceof FormGroup || control instanceof FormArray) {
    return Object.values(control.controls).some(hasRequiredField);
  }
  return Boolean(control?.validator?.({} as AbstractControl)?.['required']);
}

/** The text of a native input for a value */
export function textOf(value: unknown): string {
  return value === null || value === undefined ? '' : String(value);
}
