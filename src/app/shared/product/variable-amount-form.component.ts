/*
 * Edits an amount in a form group that the parent creates and passes in, so the typed value lives
 * with the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ReactiveFormsModule, type FormControl, type FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { checkViewWith, errorLineId } from '@core/forms/fields/control-changes';
import type { VariableAmount } from '@core/shop/shop.model';
import { TextFieldComponent } from '../forms/text/text-field.component';

/** The form for a variable amount */
@Component({
  selector: 'app-variable-amount-form',
  imports: [ReactiveFormsModule, TextDirective, TextFieldComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './variable-amount-form.component.html',
  styles: `
    p {
      margin-bottom: var(--space-2);
    }

    .amount {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    app-forms-text-field {
      flex: 1 1 5rem;
    }

    .field-error {
      min-height: 1.25em;
      margin-top: var(--space-1);
    }
  `,
})
export class VariableAmountFormComponent {
  /**
   * The control holds text, not a number, so whoever reads the amount has to convert it.
   */
  readonly form = input.required<FormGroup<{ value: FormControl<string> }>>();
  readonly bounds = input.required<VariableAmount>();

  /**
   * Carries no value: the parent can read the amount from the form it passed in.
   */
  readonly chosen = output();

  /**
   * Follows the form input, so another form group gives the id for its own control.
   */
  protected readonly errorId = computed(() => errorLineId(this.form().controls.value));

  constructor() {
    // The signal is passed, not its value: reading a required input in the constructor throws,
    // because it is not set yet.
    checkViewWith(this.form);
  }
}
