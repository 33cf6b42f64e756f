/*
 * Shows one text box that can be typed in or filled from a calendar. The parent passes the form's
 * value in `written`; from it come both the text in the box and the day selected in the calendar.
 * Picks and typed text go back through `changed`, and it is up to the parent to store them. The
 * inner `day` control serves the calendar and is separate from the form's own control.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { DateAdapter } from '@angular/material/core';
import { MatDatepickerModule, type MatDatepickerInputEvent } from '@angular/material/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../screens/icon.component';
import { BoxStateDirective, type BoxState } from './box-state.directive';
import { CALENDAR_PROVIDERS } from './calendar';
import { DateService } from '../date.service';
import { textOf } from './field-control';

/** The generic input's text box with a calendar. Lazy-loaded. */
@Component({
  selector: 'core-date-box',
  imports: [
    BoxStateDirective,
    IconComponent,
    MatDatepickerModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: CALENDAR_PROVIDERS,
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="field-box">
      <input
        type="text"
        class="field-input"
        inputmode="numeric"
        [id]="boxId()"
        [attr.name]="name()"
        [attr.autocomplete]="autocomplete()"
        [attr.placeholder]="placeholder()"
        [attr.aria-label]="label()"
        [attr.aria-labelledby]="label() ? null : boxId() + '-label'"
        [attr.aria-required]="required()"
        [attr.aria-invalid]="errorId() ? true : null"
        [attr.aria-describedby]="errorId()"
        [formControl]="day"
        [coreBoxState]="text()"
        [matDatepicker]="calendar"
        (dateChange)="onDayRead($event)"
        (change)="onTextChanged($event)"
        (blur)="left.emit()"
      />
      <button
        type="button"
        class="field-button"
        [attr.aria-label]="'ZELBO.forms.calendar.open' | translate"
        [disabled]="disabled()"
        (click)="calendar.open()"
      >
        <core-icon name="calendar" />
      </button>
    </div>
    <mat-datepicker #calendar />
  `,
})
export class DateBoxComponent {
  private readonly dates = inject<DateAdapter<Date>>(DateAdapter);

  /**
   * Without a `label`, the box takes its name from the element whose id is this one plus "-label",
   * which the parent has to provide.
   */
  readonly boxId = input.required<string>();
  readonly name = input('');
  readonly autocomplete = input<string>();
  readonly placeholder = input('');
  readonly label = input<string | null>();
  readonly required = input(true);
  /**
   * An id here also marks the box as invalid for screen readers.
   */
  readonly errorId = input<string | null>();
  readonly disabled = input(false);
  /** The form's value: a date or a text */
  readonly written = input.required<{ readonly value: unknown }>();

  /** Shows texts that the calendar cannot parse, too. */
  protected readonly text = computed<BoxState>(() => {
    const { value } = this.written();
    return { value: value instanceof Date ? DateService.formatDate(value) : textOf(value) };
  });

  /** Emits the picked date or the typed text. */
  readonly changed = output<unknown>();
  /**
   * Emits when the box loses the focus.
   */
  readonly left = output();

  /**
   * Null for an empty box and for a text that is no date, such as 31/02/2021, which `text` still
   * shows.
   */
  protected readonly day = new FormControl<Date | null>(null);

  constructor() {
    // Depends on the wrapper object, so writing an equal value again still resets the day.
    effect(() => this.day.reset(this.dayOf(this.written().value)));
    // A separate effect, so that enabling or disabling does not reset the day.
    effect(() => (this.disabled() ? this.day.disable() : this.day.enable()));
  }

  /**
   * A pick in the calendar fires no native change event and is reported here alone. Typed text
   * raises this event too, with null if it cannot be parsed.
   */
  protected onDayRead({ value }: MatDatepickerInputEvent<Date>): void {
    this.changed.emit(value);
  }

  /**
   * Passes the text on unparsed, so that the form also gets what is no date and can judge it.
   */
  protected onTextChanged(event: Event): void {
    this.changed.emit((event.target as HTMLInputElement).value);
  }

  private dayOf(value: unknown): Date | null {
    // The adapter provided here ignores the format argument, hence null.
    return value instanceof Date ? value : this.dates.parse(value, null);
  }
}
