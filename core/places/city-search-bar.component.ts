import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import type { Position } from '../partners/detail/partner-position';
import { SettingsService } from '../programme/settings.service';
import type { FoundPlace } from '../registration/google-autocomplete.service';
import { PlaceSearch } from '../registration/place-search';

/** Finds the place of an address on the map. */
@Component({
  selector: 'core-city-search-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCitySearchBarComponent extends PlaceSearch {
  private readonly definition = inject(SettingsService).definition;
  /** The only countries in which the programme has partners, if it says so */
  private readonly countries = computed(() => {
    const value = this.definition()?.modules?.['store_locator']?.value;
    return value?.['countryRestrictions'] as readonly string[] | undefined;
  });

  /** Classes of the form */
  readonly panelClass = input('');
  readonly coordinatesChanged = output<Position>();

  protected readonly place = signal('');
  /** Where the text leads, until another letter is typed */
  private found: Position | null = null;
  private isSubmitted = false;

  protected override type(text: string): void {
    this.found = null;
    this.isSubmitted = false;
    this.place.set(text);
    super.type(text);
  }

  /** With the list closed, it goes there again, or searches what the field holds. */
  protected override onSubmitted(): void {
    if (this.found) {
      this.coordinatesChanged.emit(this.found);
      return;
    }
    if (!this.isOpen() && this.place()) this.type(this.place());
    this.isSubmitted = true;
    super.onSubmitted();
  }

  protected override getCountries(): readonly string[] | undefined {
    return this.countries();
  }

  /** Whoever has typed a place keeps their words; one that was picked from the list says its name. */
  protected take({ address, position }: FoundPlace): void {
    if (!this.isSubmitted) this.place.set(address);
    this.found = position;
    this.coordinatesChanged.emit(position);
  }
}
