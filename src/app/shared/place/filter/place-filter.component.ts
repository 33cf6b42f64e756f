/*
 * Searches the given places when the form is submitted and emits the matches as a new list, in
 * their old order. The form holds the typed text, and only `filter()` reads it, so typing alone
 * emits nothing.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { OInputComponent } from '@core/forms/o-input.component';
import type { VensaPlace } from '@core/places/ticket-shop/place.model';

/** Finds places by a part of their name or description, ignoring case. */
@Component({
  selector: 'app-place-filter',
  imports: [OInputComponent, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <form role="search" [formGroup]="form" (ngSubmit)="filter()">
      <core-o-input
        formControlName="place"
        type="search"
        id="place"
        name="place"
        placeholder="ZELBO.place.parklocator.placeholder.search"
        customIcon="magnifying-glass"
        iconPosition="prepend"
      />
    </form>
  `,
})
export class PlaceFilterComponent {
  readonly places = input<readonly VensaPlace[]>([]);

  readonly filterred = output<readonly VensaPlace[]>();

  /**
   * With `nonNullable` the value is a string even after a reset, so `filter()` can call
   * `toLowerCase` without a null check.
   */
  protected readonly form = new FormGroup({ place: new FormControl('', { nonNullable: true }) });

  /**
   * Every string contains the empty text, so submitting an empty field emits all places. A missing
   * description counts as an empty text.
   */
  protected filter(): void {
    const wanted = this.form.getRawValue().place.toLowerCase();
    this.filterred.emit(
      this.places().filter(({ name, description }) =>
        [name, description].some((text) => (text ?? '').toLowerCase().includes(wanted)),
      ),
    );
  }
}
