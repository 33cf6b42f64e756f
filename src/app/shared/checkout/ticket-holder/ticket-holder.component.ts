/*
 * Picks the fields that one ticket asks for and hands them to the template, which shows the form
 * or its folded summary. The TicketForm passed in holds the form and the folded state, so both
 * outlive this component's view. Saving is left to the parent through an output, and the focus is
 * moved when the form folds.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { TicketForm } from '@core/checkout/ticket-form';
import { TextDirective } from '@core/editors/text.directive';
import { checkViewWith } from '@core/forms/fields/control-changes';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DateFieldComponent } from '../../forms/date/date-field.component';
import { FormErrorsComponent } from '../../forms/errors/form-errors.component';
import { TextFieldComponent } from '../../forms/text/text-field.component';

/** Form for the holder of one ticket, or its summary. */
@Component({
  selector: 'app-ticket-holder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DateFieldComponent,
    FormErrorComponent,
    FormErrorsComponent,
    IconComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './ticket-holder.component.html',
  styleUrl: './ticket-holder.component.scss',
})
export class TicketHolderComponent {
  readonly ticket = input.required<TicketForm>();
  /** Number of the ticket on the page */
  readonly place = input.required<number>();
  readonly birthdateYears = input.required<readonly string[]>();
  readonly startYears = input.required<readonly string[]>();
  /** Any ticket of the page is being saved. */
  readonly isSubmitting = input(false);

  readonly submitted = output();

  /**
   * The order here is the order on screen; a ticket asking for lastname and keycard still gets
   * keycard first.
   */
  protected readonly texts = computed(() =>
    (['keycard', 'firstname', 'lastname'] as const).filter((name) => this.ticket().asksFor(name)),
  );
  /**
   * The name is what the ticket is asked about; the label is separate because the start date uses
   * a different text.
   */
  protected readonly dates = computed(() =>
    [
      { name: 'birthdate' as const, label: 'birthdate' },
      { name: 'startAt' as const, label: 'sessionStart.parc' },
    ].filter(({ name }) => this.ticket().asksFor(name)),
  );

  /**
   * Optional, since the template may not have rendered the element yet.
   */
  private readonly fold = viewChild<ElementRef<HTMLElement>>('fold');

  constructor() {
    // Passed as a function because a required input can't be read in the constructor.
    checkViewWith(() => this.ticket().form);
    // Runs after rendering, when the layout already reflects the folded form and can be measured.
    afterRenderEffect(() => {
      const fold = this.fold()?.nativeElement;
      if (!fold || !this.ticket().isFolded()) return;
      // The save button is hidden with its form, so the focus has to move.
      const { activeElement, body } = fold.ownerDocument;
      // Focus on the body, or on an element without any box, means the focused control is gone.
      // Focus on something still visible, such as a field of another ticket, is left alone.
      if (activeElement === body || !activeElement?.getClientRects().length) fold.focus();
    });
  }
}
