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

/** What all fields share: each lets a form control bind to its tag, as to a native box. */
@Directive({
  // The id belongs to the native box inside, or labels would point at the tag around it.
  host: { '[attr.id]': 'null' },
})
export abstract class FieldControl implements ControlValueAccessor, AfterContentChecked {
  private readonly binding = inject(NgControl, { self: true, optional: true });
  protected readonly control = signal<AbstractControl | null>(null);

  readonly id = input('');
  readonly name = input('');

  /** What the box is to show; a new record whenever the form writes. */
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
    // The binding finds its control later than this field is made, and may get another.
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

  /** Whether the control has to be filled in: its label then bears a star. */
  protected isRequired(control: AbstractControl | null = this.control()): boolean {
    return hasRequiredField(control);
  }

  /** The id of the line that says what is wrong; null while there is nothing to say. */
  errorLine(control = this.control()): string | null {
    return control?.invalid && control.touched ? errorLineId(control) : null;
  }
}

/** A field in which the member types: the form gets the text at every change of it. */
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

/** Whether a control, or one inside it, has to be filled in. */
export function hasRequiredField(control: AbstractControl | null | undefined): boolean {
  if (control instanceof FormGroup || control instanceof FormArray) {
    return Object.values(control.controls).some(hasRequiredField);
  }
  return Boolean(control?.validator?.({} as AbstractControl)?.['required']);
}

/** How a native box writes a value. */
export function textOf(value: unknown): string {
  return value === null || value === undefined ? '' : String(value);
}
