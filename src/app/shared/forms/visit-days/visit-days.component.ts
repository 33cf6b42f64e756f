/*
 * Puts a label, a range field and a button for clearing around a form group that the parent owns.
 * The group and the limits pass straight down to the range field, which writes the dates;
 * `ReactiveFormsModule` is not imported here, so `[formGroup]` binds to an input of that field. A
 * start date alone is enough to show the clear button.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { InfoComponent } from '../../info/info.component';
import { RangeFieldComponent } from '../range/range-field.component';

/** Dates of a visit, bound to two controls. `removed` requests to clear them. */
@Component({
  selector: 'app-visit-days',
  imports: [IconComponent, InfoComponent, RangeFieldComponent, TextDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="head">
      <label
        class="field-label"
        for="visit-days"
        [coreText]="
          range() === 0
            ? 'ZELBO.place.place_detail.filter.ski.date.label'
            : 'ZELBO.place.place_detail.filter.ski.dates.label'
        "
      ></label>
      @if (range() === 0) {
        <app-info text="ZELBO.place.place_detail.filter.ski.date.information" />
      }
    </div>
    <div class="range">
      <app-forms-range-field
        id="visit-days"
        controlNameStart="start"
        controlNameEnd="end"
        [formGroup]="form()"
        [minDate]="minDate()"
        [maxDate]="maxDate()"
        [range]="range()"
      />
      @if (form().value.start) {
        <button
          type="button"
          class="btn btn-icon"
          [attr.aria-label]="'ZELBO.product.dynamic_price.remove_dates' | translate"
          (click)="removed.emit()"
        >
          <core-icon name="xmark" />
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
    }

    // For the information popup above
    .head {
      position: relative;
      display: flex;
      align-items: center;
    }

    .range {
      display: flex;
      align-items: center;
    }

    // Leaves room for two dates on phones.
    .btn {
      margin-inline-end: calc(-1 * var(--space-3));
    }

    app-forms-range-field {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class VisitDaysComponent {
  /** With the controls "start" and "end" */
  readonly form = input.required<FormGroup>();
  /**
   * Both limits are optional and go to the range field as they are; nothing here checks that the
   * first lies before the second.
   */
  readonly minDate = input<Date>();
  readonly maxDate = input<Date>();
  /**
   * Zero stands for a single day: the label is singular and an information sign appears. Other
   * values, undefined included, get the plural label without the sign, which is why the test is
   * `=== 0` and not a check for a falsy value.
   */
  readonly range = input<number>();

  /**
   * Emitting changes nothing in the form. The dates and this button stay until the parent resets
   * the controls.
   */
  readonly removed = output();
}
