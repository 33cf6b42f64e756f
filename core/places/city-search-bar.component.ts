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

  protected override type(text: string): void {
    this.place.set(text);
    super.type(text);
  }

  protected override getCountries(): readonly string[] | undefined {
    return this.countries();
  }

  protected take({ address, position }: FoundPlace): void {
    this.place.set(address);
    this.coordinatesChanged.emit(position);
  }
}
