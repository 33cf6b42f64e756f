/*
 * Core date field with its base label. The `birthday` folder exports a class of the same name
 * whose selector lacks the "s" of `forms`, so check the import path and the tag.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BoxStateDirective } from '@core/forms/fields/box-state.directive';
import { DefaultDateFieldComponent } from '@core/forms/fields/date-field.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-forms-date-field',
  imports: [BoxStateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: '../../../../../core/forms/fields/date-field.component.html',
})
export class DateFieldComponent extends DefaultDateFieldComponent {}
