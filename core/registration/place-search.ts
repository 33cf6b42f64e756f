import { computed, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, of, startWith, Subject, switchMap } from 'rxjs';
import { selectPreview } from '../session/user.selectors';
import {
  GoogleAutocompleteService,
  type FoundPlace,
  type PlacePrediction,
} from './google-autocomplete.service';

/** Base class of address fields with suggestions. No suggestions in previews. */
@Directive()
export abstract class PlaceSearch {
  private readonly places = inject(GoogleAutocompleteService);
  private readonly isPreview = inject(Store).selectSignal(selectPreview);

  /** Null without suggestions */
  protected readonly predictions = signal<readonly PlacePrediction[] | null>(null);
  protected readonly isLoading = signal(false);
  /** Index of the suggestion selected by keyboard; -1 for none */
  protected readonly activeItem = signal(-1);
  protected readonly isOpen = computed(() => this.isLoading() || this.predictions() !== null);

  /** The member pressed Enter before the suggestions arrived. */
  private isAwaited = false;
  private readonly typed$ = new Subject<string>();
  /** Null cancels a pending choice. */
  private readonly chosen$ = new Subject<PlacePrediction | null>();

  constructor() {
    this.typed$
      .pipe(
        switchMap((text) =>
          text && !this.isPreview()
            ? this.places.getPredictions(text, this.getCountries()).pipe(
                catchError((failure: unknown) => {
                  this.onUnavailable?.(failure);
                  return of(null);
                }),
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
        if (this.isAwaited && predictions?.length) this.choose(predictions[0]);
        this.isAwaited = false;
      });
    this.chosen$
      .pipe(
        switchMap((prediction) =>
          prediction
            ? this.places.geocodePrediction(prediction).pipe(catchError(() => EMPTY))
            : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((found) => {
        if (!found) return;
        this.closePredictions();
        this.take(found);
      });
  }

  /** Called with the chosen place. */
  protected abstract take(found: FoundPlace): void;

  /** Country codes to search in. By default, those of the service. */
  protected getCountries(): readonly string[] | undefined {
    return undefined;
  }

  /** Called if suggestions cannot be loaded. */
  protected onUnavailable?(failure: unknown): void;

  protected type(text: string): void {
    this.isAwaited = false;
    this.chosen$.next(null);
    this.typed$.next(text.trim());
  }

  protected choose(prediction: PlacePrediction): void {
    this.chosen$.next(prediction);
  }

  /** Takes the selected suggestion, else the first one, even if it has not arrived yet. */
  protected onSubmitted(): void {
    this.isAwaited = this.isLoading();
    const prediction = this.predictions()?.[Math.max(0, this.activeItem())];
    if (prediction && !this.isAwaited) this.choose(prediction);
  }

  /** Moves the selection by one row. It stops at -1 and at the last row. */
  protected move(step: 1 | -1): void {
    const count = this.predictions()?.length ?? 0;
    this.activeItem.update((index) => Math.min(count, Math.max(-1, index + step)));
  }

  /** Cancels the key if it has closed suggestions: nothing else may close. */
  protected onEscape(event: Event): void {
    if (this.isOpen()) event.preventDefault();
    this.closePredictions();
  }

  /** Also cancels a pending request. */
  protected closePredictions(): void {
    this.typed$.next('');
  }
}
