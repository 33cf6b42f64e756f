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

/** One entry of a list, a radio group or a row of boxes. */
interface Choice {
  readonly option: unknown;
  readonly value: unknown;
  readonly text: string;
  readonly label: string;
  readonly state: BoxState;
}

/** Errors that the field words itself when it is bound by `form` and `formControlNameInput`. */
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
 * A whole field in one tag: label, box of any kind, buttons and error line. Bind a form control to the
 * tag, or give it `form` and `formControlNameInput`.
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
  /** False leaves out the star of a required field: for forms in which every field is required. */
  readonly required = input(true, { transform: booleanAttribute });
  /** For other words than those of the control's own errors; null for none. */
  readonly error = input<InputError | null>();
  readonly convertBooleanToInteger = input(false, { transform: booleanAttribute });
  readonly canRevealPassword = input(false, { transform: booleanAttribute });
  /** Adds a calendar to the box; its code is fetched with the first one. */
  readonly datepicker = input(false, { transform: booleanAttribute });
  readonly translate = input(true, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly form = input<FormGroup>();
  readonly formControlNameInput = input<string>();
  readonly colorError = input('accent');
  readonly customIcon = input<IconName>();
  readonly iconPosition = input<'prepend' | 'append'>('append');
  readonly max = input<number>();
  readonly min = input(0);

  protected readonly isDisabled = computed(() => this.disabled() || this.disabledByForm());
  /** Another control begins untouched. */
  readonly touched = linkedSignal({ source: this.control, computation: () => false });
  readonly passwordEyeOpen = signal(false);

  private readonly errorTexts = inject(InputErrorPipe);
  private readonly ownId = `field-${++lastField}`;
  /** A label needs an id to reach its box, also where the screen gives none. */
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
  /** The first entry of a list stands for "nothing chosen yet". */
  protected readonly noChoice = computed<BoxState>(() => ({
    selected: !this.choices().some(({ state }) => state.selected),
  }));
  protected readonly boxState = computed<BoxState>(() => {
    const { value } = this.shown();
    // Only the member can put a file into a box.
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

  /** Gives a value to the form. The own value of an option goes as it is. */
  onChanged(value: unknown, option?: unknown): void {
    const property = this.optionValueProperty();
    const isOwn = Boolean(option && property && memberOf(option, property));
    this.registeredOnChanged?.(isOwn ? value : this.formatValue(value));
  }

  /** `event` is the option's own value, or the change of a box that stands for it. */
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

  /** A checkbox holds yes or no, whatever the record writes for it. */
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
    // The form may later write the entry of before: the list must then notice the difference.
    if (!this.multiple()) {
      this.shown.set({ value: this.choices()[list.selectedIndex - 1]?.value });
    }
    this.onEventChanged(event, 'select');
  }

  /** The icon stands for the box: pressing it is a way in. */
  protected focusBox(): void {
    this.box()?.nativeElement.focus();
  }

  /** What is wrong, once the member has left the field or the screen has marked it as touched. */
  protected shownError(): InputError | null {
    const control = this.control();
    if (!this.touched() && !control?.touched) return null;
    const given = this.error();
    if (given !== undefined) return given;
    return this.errorTexts.transform(control?.errors, 'ZELBO.forms.errors', 'ZELBO.forms.fields');
  }

  /** Every error of the control that has words, or one line for all others. */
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
