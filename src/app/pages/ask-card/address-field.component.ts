/*
 * Joins the inherited place search to a form control owned by the parent. A chosen place is only
 * emitted, so the parent has to write it into the other fields.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { ReactiveFormsModule, type FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { checkViewWith } from '@core/forms/fields/control-changes';
import { InputErrorPipe } from '@core/forms/input-error.pipe';
import type { FoundPlace } from '@core/registration/google-autocomplete.service';
import { PlaceSearch } from '@core/registration/place-search';
import { AlertService } from '@core/screens/alerts/alert.service';
import { PlacePredictionsComponent } from '../../shared/place-predictions/place-predictions.component';

/** Address field with suggestions. A chosen suggestion also fills in the other fields. */
@Component({
  selector: 'app-address-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputErrorPipe, PlacePredictionsComponent, ReactiveFormsModule, TranslatePipe],
  host: { class: 'field' },
  templateUrl: './address-field.component.html',
  styles: ':host { position: relative; } .box { position: relative; }',
})
export class AddressFieldComponent extends PlaceSearch {
  private readonly alerts = inject(AlertService);

  readonly control = input.required<FormControl<string | number | null>>();
  /**
   * Carries the whole found place, not just the address line.
   */
  readonly placeChosen = output<FoundPlace>();
  /**
   * Has no payload: it only signals the event.
   */
  readonly cleared = output();

  /**
   * Belongs to this instance and is never reset, so failures after the first stay silent until the
   * field is created anew.
   */
  private isToldOff = false;

  constructor() {
    super();
    // Gets the input signal itself, not its value: reading a required input in the constructor
    // would throw, as the parent has not set it yet.
    checkViewWith(this.control);
  }

  protected take(found: FoundPlace): void {
    this.placeChosen.emit(found);
  }

  /** Shows the error once: the field works without suggestions. */
  protected override onUnavailable(failure: unknown): void {
    if (!this.isToldOff) this.alerts.show(failure);
    this.isToldOff = true;
  }
}
