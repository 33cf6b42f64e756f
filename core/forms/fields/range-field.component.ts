/*
 * Shows one or two days that live in controls of a surrounding form group, not in a value of this
 * field. The names of the controls are inputs, and `dayOf` reads their current values at each
 * call.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { ReactiveFormsModule, type FormGroup } from '@angular/forms';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../screens/icon.component';
import { DayPipe } from '../day.pipe';
import { CALENDAR_PROVIDERS } from './calendar';
import { checkViewWith } from './control-changes';
import { FieldControl } from './field-control';
import { CalendarNameDirective, RangeDirective } from './range-selection';

/**
 * Shared by all instances, so that each one without an id still gets a distinct button id, such as
 * `dates-1` and `dates-2`.
 */
let lastField = 0;

/** A date range or a single day, bound to two controls of the surrounding form */
@Component({
  selector: 'core-forms-range-field',
  imports: [
    CalendarNameDirective,
    DayPipe,
    IconComponent,
    MatDatepickerModule,
    RangeDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: CALENDAR_PROVIDERS,
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './range-field.component.html',
})
export class DefaultRangeFieldComponent extends FieldControl {
  readonly formGroup = input<FormGroup>();
  readonly controlNameStart = input.required<string>();
  readonly controlNameEnd = input.required<string>();
  readonly minDate = input<Date>();
  readonly maxDate = input<Date>();
  /** Maximum days between first and last; 0 for a single day */
  readonly range = input<number | null>();

  private readonly ownId = `dates-${++lastField}`;
  protected readonly buttonId = computed(() => this.id() || this.ownId);
  readonly isOpen = signal(false);
  /**
   * Null counts as a single day here, like 0, while undefined counts as a range.
   */
  protected readonly isSingleDay = computed(() => this.range() === null || this.range() === 0);

  constructor() {
    super();
    // The base class watches only the field's own control. The days come from the group as plain
    // values, not signals, which `OnPush` would not notice.
    checkViewWith(this.formGroup);
  }

  protected start(): Date | null {
    return this.dayOf(this.controlNameStart());
  }

  protected end(): Date | null {
    return this.dayOf(this.controlNameEnd());
  }

  protected startPlaceholder(): string {
    return this.range() === 0
      ? 'ZELBO.place.place_detail.filter.ski.date.placeholder'
      : 'ZELBO.place.place_detail.filter.ski.dates.placeholder_arr';
  }

  /** Ignores the time of day. */
  isDateAllowed(date: Date | null): boolean {
    // Compares with today's local midnight, so today itself passes at any hour. Must not use
    // `this`: it is also called detached from an instance.
    return date !== null && date >= new Date(new Date().setHours(0, 0, 0, 0));
  }

  getDateClass(): string {
    return 'dateClass';
  }

  private dayOf(controlName: string): Date | null {
    // A missing group, an unknown name and an empty control all give null.
    return (this.formGroup()?.get(controlName)?.value as Date | null | undefined) ?? null;
  }
}
