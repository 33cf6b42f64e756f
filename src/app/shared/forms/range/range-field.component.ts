/*
 * Gives the core range field its own selector and end padding; behaviour, template and calendar
 * providers all come from the core.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { DayPipe } from '@core/forms/day.pipe';
import { CALENDAR_PROVIDERS } from '@core/forms/fields/calendar';
import { DefaultRangeFieldComponent } from '@core/forms/fields/range-field.component';
import { CalendarNameDirective, RangeDirective } from '@core/forms/fields/range-selection';
import { IconComponent } from '@core/screens/icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The providers sit on the component so that the date picker inside its template can find them.
 * The markup belongs to the core template, so the style below works only while that template keeps
 * `.field-dates` as a direct child of `.field-box`.
 */
@Component({
  selector: 'app-forms-range-field',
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
  templateUrl: '../../../../../core/forms/fields/range-field.component.html',
  styles: `
    // No end padding: two dates just fit on phones.
    .field-box > .field-dates {
      padding-inline-end: var(--space-3);
    }
  `,
})
export class RangeFieldComponent extends DefaultRangeFieldComponent {}
