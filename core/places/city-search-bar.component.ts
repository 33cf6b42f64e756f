import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { asList, asText } from '../api/answer-readers';
import type { Position } from '../partners/detail/partner-position';
import { SettingsService } from '../programme/settings.service';
import type { FoundPlace } from '../registration/google-autocomplete.service';
import { PlaceSearch } from '../registration/place-search';

/** Search field for an address; emits its position. */
@Component({
  selector: 'core-city-search-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCitySearchBarComponent extends PlaceSearch {
  private readonly definition = inject(SettingsService).definition;
  /** Limits the search to these countries, if the programme names any. */
  private readonly countries = computed(() => {
    const value = this.definition()?.modules?.['store_locator']?.value;
    const codes = asList(asText)(value?.['countryRestrictions']);
    return codes?.length ? codes : undefined;
  });

  /** CSS classes of the form */
  readonly panelClass = input('');
  readonly coordinatesChanged = output<Position>();

  protected readonly place = signal('');
  /** Position of the current text */
  private found: Position | null = null;
  private isSubmitted = false;

  protected override type(text: string): void {
    this.found = null;
    this.isSubmitted = false;
    this.place.set(text);
    super.type(text);
  }

  /** Emits a known position again; with the list closed, searches the current text first. */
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

  /** After Enter, the typed text stays; after a click on a row, the field shows the full address. */
  protected take({ address, position }: FoundPlace): void {
    if (!this.isSubmitted) this.place.set(address);
    this.found = position;
    this.coordinatesChanged.emit(position);
  }
}
