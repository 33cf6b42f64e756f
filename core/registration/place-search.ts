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

/**
 * Finds the place of an address, and proposes some while it is being typed: for every field that does.
 * Previews find none.
 */
@Directive()
export abstract class PlaceSearch {
  private readonly places = inject(GoogleAutocompleteService);
  private readonly isPreview = inject(Store).selectSignal(selectPreview);

  /** Null while there is nothing to choose from. */
  protected readonly predictions = signal<readonly PlacePrediction[] | null>(null);
  protected readonly isLoading = signal(false);
  /** The one that the arrow keys have come to; -1 is none. */
  protected readonly activeItem = signal(-1);
  protected readonly isOpen = computed(() => this.isLoading() || this.predictions() !== null);

  /** The first one was meant before it had come. */
  private isAwaited = false;
  private readonly typed$ = new Subject<string>();
  private readonly chosen$ = new Subject<PlacePrediction>();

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
          this.places.geocodePrediction(prediction).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((found) => {
        if (!found) return;
        this.closePredictions();
        this.take(found);
      });
  }

  /** What the field makes of the place that was chosen. */
  protected abstract take(found: FoundPlace): void;

  /** The only countries to search, by their codes; without them, the usual ones. */
  protected getCountries(): readonly string[] | undefined {
    return undefined;
  }

  /** For a field that says when nothing can be proposed. */
  protected onUnavailable?(failure: unknown): void;

  protected type(text: string): void {
    this.isAwaited = false;
    this.typed$.next(text.trim());
  }

  protected choose(prediction: PlacePrediction): void {
    this.chosen$.next(prediction);
  }

  /** Without a word on which, the first one is meant, also when it is still to come. */
  protected onSubmitted(): void {
    this.isAwaited = this.isLoading();
    const prediction = this.predictions()?.[Math.max(0, this.activeItem())];
    if (prediction && !this.isAwaited) this.choose(prediction);
  }

  /** One row up or down. None is chosen above the first, nor below the last. */
  protected move(step: 1 | -1): void {
    const count = this.predictions()?.length ?? 0;
    this.activeItem.update((index) => Math.min(count, Math.max(-1, index + step)));
  }

  /** Forgets what was to come, too. */
  protected closePredictions(): void {
    this.typed$.next('');
  }
}
