import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, of, startWith, Subject, switchMap } from 'rxjs';
import type { Position } from '../partners/detail/partner-position';
import { SettingsService } from '../programme/settings.service';
import {
  GoogleAutocompleteService,
  type PlacePrediction,
} from '../registration/google-autocomplete.service';
import { selectPreview } from '../session/user.selectors';

/** Finds the place of an address, and proposes some while it is being typed. Previews find none. */
@Component({
  selector: 'core-city-search-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCitySearchBarComponent {
  private readonly places = inject(GoogleAutocompleteService);
  private readonly isPreview = inject(Store).selectSignal(selectPreview);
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
  /** Null while there is nothing to choose from. */
  protected readonly predictions = signal<readonly PlacePrediction[] | null>(null);
  protected readonly isLoading = signal(false);
  /** The one that the arrow keys have come to; -1 is none. */
  protected readonly activeItem = signal(-1);
  protected readonly isOpen = computed(() => this.isLoading() || this.predictions() !== null);

  private readonly typed$ = new Subject<string>();
  private readonly chosen$ = new Subject<PlacePrediction>();

  constructor() {
    this.typed$
      .pipe(
        switchMap((text) =>
          text && !this.isPreview()
            ? this.places.getPredictions(text, this.countries()).pipe(
                catchError(() => of(null)),
                startWith(undefined),
              )
            : of(null),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((predictions) => {
        this.isLoading.set(predictions === undefined);
        if (predictions === undefined) return;
        this.predictions.set(predictions);
        this.activeItem.set(-1);
      });
    this.chosen$
      .pipe(
        switchMap((prediction) =>
          this.places.geocodePrediction(prediction).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((found) => {
        if (!found) return;
        this.place.set(found.address);
        this.closePredictions();
        this.coordinatesChanged.emit(found.position);
      });
  }

  protected type(text: string): void {
    this.place.set(text);
    this.typed$.next(text.trim());
  }

  protected choose(prediction: PlacePrediction): void {
    this.chosen$.next(prediction);
  }

  /** Without a word on which, the first one is meant. */
  protected onSubmitted(): void {
    const prediction = this.predictions()?.[Math.max(0, this.activeItem())];
    if (prediction) this.choose(prediction);
  }

  /** One row up or down; above the first, none is chosen. */
  protected move(step: 1 | -1): void {
    const last = (this.predictions()?.length ?? 0) - 1;
    this.activeItem.update((index) => Math.min(last, Math.max(-1, index + step)));
  }

  /** Forgets what was to come, too. */
  protected closePredictions(): void {
    this.typed$.next('');
  }

  /** The name of a place around the part that was typed. */
  protected partsOf({ structured_formatting: name }: PlacePrediction): [string, string, string] {
    const { offset = 0, length = 0 } = name.main_text_matched_substrings?.[0] ?? {};
    const end = offset + length;
    const text = name.main_text;
    return [text.slice(0, offset), text.slice(offset, end), text.slice(end)];
  }

  /** What tells it from others of that name */
  protected detailOf({ structured_formatting: { secondary_text } }: PlacePrediction): string {
    return secondary_text ? `, ${secondary_text}` : '';
  }
}
