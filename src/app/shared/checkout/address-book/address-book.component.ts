/*
 * Shows the addresses held by an AddressChoice as a group of radio buttons. The state stays in
 * that object, which the parent passes in; this class adds country helpers for the template and
 * looks after the focus when an address is removed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { countryKey, countryOf } from '@core/checkout/address';
import type { AddressChoice } from '@core/checkout/address-choice';
import { focusAfterRemoval } from '@core/screens/focus-after-removal';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import {
  DefaultRadioButtonComponent,
  DefaultRadioFieldComponent,
} from '@core/forms/fields/radio-field.component';
import { FormErrorsComponent } from '../../forms/errors/form-errors.component';
import { FailedComponent } from '../../states/failed.component';

/** Choice among the member's delivery or billing addresses. The content is shown below them. */
@Component({
  selector: 'app-address-book',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DefaultRadioButtonComponent,
    DefaultRadioFieldComponent,
    FailedComponent,
    FormErrorsComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './address-book.component.html',
  styleUrl: './address-book.component.scss',
})
export class AddressBookComponent {
  /**
   * Has its own isChanging state, separate from the input of that name below.
   */
  readonly choice = input.required<AddressChoice>();
  /** Disables the delete buttons while an address is being added or deleted. */
  readonly isChanging = input(false);

  protected readonly countryKey = countryKey;
  protected readonly countryOf = countryOf;

  /**
   * A required query throws when read before the view exists, so it is read only inside the
   * function given to focusAfterRemoval.
   */
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  constructor() {
    // With three addresses the number is 3 at rest, 4 during a change and 2 once a deletion is
    // over. Adding the flag makes it drop at the end of a change as well. A book that isn't loaded
    // counts as 0.
    focusAfterRemoval(
      () => Number(this.choice().isChanging()) + (this.choice().book.record()?.length ?? 0),
      () => this.title().nativeElement,
    );
  }
}
