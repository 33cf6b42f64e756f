import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
  type ElementRef,
} from '@angular/core';
import { ReactiveFormsModule, type AbstractControl, type FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../screens/icon.component';
import type { IconName } from '../screens/icons';
import { BoxStateDirective, type BoxState } from './fields/box-state.directive';
import { checkViewWith } from './fields/control-changes';
import { DateBoxComponent } from './fields/date-box.component';
import { FieldControl, textOf } from './fields/field-control';
import { InputErrorPipe, type InputError } from './input-error.pipe';
import type { InputTypes } from './input-types';

/** An option of a select box, radio group or checkbox group */
interface Choice {
  readonly option: unknown;
  readonly value: unknown;
  readonly text: string;
  readonly label: string;
  readonly state: BoxState;
}

/** Errors with a text of their own in the group layout */
const WORDED_ERRORS = [
  'required',
  'minlength',
  'maxlength',
  'min',
  'max',
  'email',
  'phone',
  'notMatching',
];

let lastField = 0;

/**
 * A complete field: label, input, buttons and error. Bind a form control to its tag, or set `form` and
 * `formControlNameInput`.
 */
@Component({
  selector: 'core-o-input',
  imports: [
    BoxStateDirective,
    DateBoxComponent,
    IconComponent,
    NgTemplateOutlet,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [InputErrorPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './o-input.component.html',
  styles: ':host { display: block; }',
})
export class OInputComponent extends FieldControl {
  readonly labelWrapperClass = input('col-12');
  readonly inputWrapperClass = input('col-12');
  readonly errorWrapperClass = input('col-12');
  readonly autocomplete = input<string>();
  readonly inputmode = input<string>();
  readonly type = input<InputTypes | `${InputTypes}`>('text');
  readonly placeholder = input('');
  readonly label = input<string>();
  readonly multiple = input(false, { transform: booleanAttribute });
  readonly options = input<readonly unknown[] | null>();
  readonly optionValueProperty = input<string>();
  readonly optionLabelProperty = input<string>();
  readonly inline = input(false, { transform: booleanAttribute });
  /** False hides the star of a required field, for forms in which all fields are required. */
  readonly required = input(true, { transform: booleanAttribute });
  /** Replaces the control's own error; null hides it. */
  readonly error = input<InputError | null>();
  readonly convertBooleanToInteger = input(false, { transform: booleanAttribute });
  readonly canRevealPassword = input(false, { transform: booleanAttribute });
  /** Adds a lazy-loaded calendar. */
  readonly datepicker = input(false, { transform: booleanAttribute });
  readonly translate = input(true, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly form = input<FormGroup>();
  readonly formControlNameInput = input<string>();
  readonly colorError = input('accent');
  readonly customIcon = input<IconName>();
  readonly iconPosition = input<'prepend' | 'append'>('append');
  /**
   * Longest text that can be typed or pasted, as `maxlength`. A form needs no `Validators.maxLength` besides.
   */
  readonly max = input<number>();
  readonly min = input(0);

  protected readonly isDisabled = computed(() => this.disabled() || this.disabledByForm());
  /** Reset if the control is replaced */
  readonly touched = linkedSignal({ source: this.control, computation: () => false });
  readonly passwordEyeOpen = signal(false);

  private readonly errorTexts = inject(InputErrorPipe);
  private readonly ownId = `field-${++lastField}`;
  /** The label needs an id even if the screen sets none. */
  protected readonly boxId = computed(() => this.id() || this.ownId);
  protected readonly boxType = computed(() => (this.passwordEyeOpen() ? 'text' : this.type()));
  protected readonly isRadioGroup = computed(() => this.type() === 'radio' && this.multiple());
  protected readonly isTick = computed(() => ['checkbox', 'radio'].includes(this.type()));

  protected readonly choices = computed(() => {
    const { value } = this.shown();
    const mark = this.type() === 'select' ? 'selected' : 'checked';
    return (this.options() ?? []).map((option): Choice => {
      const own = memberOf(option, this.optionValueProperty());
      return {
        option,
        value: own,
        text: textOf(own),
        label: textOf(memberOf(option, this.optionLabelProperty())),
        state: { [mark]: own === value },
      };
    });
  });
  /** The empty first option */
  protected readonly noChoice = computed<BoxState>(() => ({
    selected: !this.choices().some(({ state }) => state.selected),
  }));
  protected readonly boxState = computed<BoxState>(() => {
    const { value } = this.shown();
    // Browsers do not allow a value to be set on file inputs.
    if (this.type() === 'file') return {};
    return this.isTick() ? { value: textOf(value), checked: Boolean(value) } : this.text();
  });

  protected readonly groupControl = computed(
    () => this.form()?.get(this.formControlNameInput() ?? '') ?? null,
  );

  private readonly box = viewChild<ElementRef<HTMLInputElement>>('box');

  constructor() {
    super();
    checkViewWith(this.groupControl);
  }

  override writeValue(value: unknown): void {
    super.writeValue(this.formatValue(value));
  }

  /** Passes a value to the form. Values of options are not converted. */
  onChanged(value: unknown, option?: unknown): void {
    const property = this.optionValueProperty();
    const isOwn = Boolean(option && property && memberOf(option, property));
    this.registeredOnChanged?.(isOwn ? value : this.formatValue(value));
  }

  /** `event` is the option's value, or the input's event. */
  onOptionChanged(event: unknown, option?: unknown): void {
    this.onChanged(
      event instanceof Event ? (event.target as HTMLInputElement).value : event,
      option,
    );
  }

  onEventChanged(event: Event, type: string): void {
    const box = event.target as HTMLInputElement;
    this.onChanged(type === 'checkbox' ? box.checked : box.value);
  }

  /** Converts the values of checkboxes: records contain 1, "1" or "true". */
  formatValue(value: unknown): unknown {
    if (this.type() !== 'checkbox') return value;
    const checked = [1, '1', 'true', true].includes(value as string);
    return this.convertBooleanToInteger() ? Number(checked) : checked;
  }

  onTouched(): void {
    this.touched.set(true);
    this.registeredOnTouched?.();
  }

  toggleEye(): void {
    this.passwordEyeOpen.update((open) => !open);
  }

  protected choose(event: Event, choice: Choice): void {
    if (this.type() === 'checkbox' && !(event.target as HTMLInputElement).checked) {
      this.shown.set({ value: undefined });
      this.onChanged(false);
      return;
    }
    this.shown.set({ value: choice.value });
    this.onOptionChanged(
      this.optionValueProperty() && choice.value ? choice.value : event,
      choice.option,
    );
  }

  protected chooseEntry(event: Event): void {
    const list = event.target as HTMLSelectElement;
    // Remembers the choice, so that the same option written by the form counts as a change.
    if (!this.multiple()) {
      this.shown.set({ value: this.choices()[list.selectedIndex - 1]?.value });
    }
    this.onEventChanged(event, 'select');
  }

  protected focusBox(): void {
    this.box()?.nativeElement.focus();
  }

  /** Null until the member has left the field, or the screen has marked it as touched. */
  protected shownError(): InputError | null {
    const control = this.control();
    if (!this.touched() && !control?.touched) return null;
    const given = this.error();
    if (given !== undefined) return given;
    return this.errorTexts.transform(control?.errors, 'ZELBO.forms.errors', 'ZELBO.forms.fields');
  }

  /** One line for each error with a text, or one general line */
  protected errorsOf(control: AbstractControl): { key: string; value: unknown }[] {
    const { errors } = control;
    const lines = WORDED_ERRORS.filter((key) => errors?.[key]).map((key) => ({
      key: `form.field.${key}`,
      value: errors?.[key] as unknown,
    }));
    return lines.length || errors?.['server_error']
      ? lines
      : [{ key: 'form.field.invalid', value: undefined }];
  }
}

function memberOf(option: unknown, property: string | undefined): unknown {
  return property ? (option as Record<string, unknown>)[property] : option;
}
