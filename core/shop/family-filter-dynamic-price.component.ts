import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ErrorHandler,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { Store } from '@ngrx/store';
import { isPast, parseISO } from 'date-fns';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  finalize,
  startWith,
  Subject,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { TemplateService } from '../screens/template.service';
import { DynamicPriceService, writeDay, type VensaFilterData } from './dynamic-price.service';
import type { Family } from './shop.model';

const ageControl = () => new FormControl<number | null>(null);

/** Searches the dated offers of a family: for which days, for whom, for how long. */
@Component({
  selector: 'core-family-filter-dynamic-price',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultFamilyFilterDynamicPriceComponent {
  private readonly dynamicPrices = inject(DynamicPriceService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  readonly family = input.required<Family>();
  /** The most days from the first to the last; 0 asks for a single day. */
  readonly range = input<number>();

  readonly form = new FormGroup({
    start: new FormControl<Date | null>(null),
    end: new FormControl<Date | null>(null),
    ages: new FormArray([ageControl()]),
    days: new FormControl<number | null>(null),
  });

  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);

  /** Null until it comes: the member can search without it. */
  private readonly bounds = toSignal(
    toObservable(this.family).pipe(
      distinctUntilChanged((one, other) => one.id === other.id),
      switchMap((family) => this.getFiltersData(family)),
    ),
    { initialValue: null },
  );
  protected readonly minAge = computed(() => this.bounds()?.ageRange?.ageMin);
  protected readonly maxAge = computed(() => this.bounds()?.ageRange?.ageMax);
  protected readonly availableDurations = computed(() =>
    [...(this.bounds()?.reloadDays ?? [])].sort((one, other) => one.id - other.id),
  );
  protected readonly minDate = computed(() => {
    const first = this.bounds()?.openRanges?.[0];
    if (!first) return undefined;
    const opening = parseISO(first.start.date);
    return isPast(opening) ? new Date() : opening;
  });
  protected readonly maxDate = computed(() => {
    const last = this.bounds()?.openRanges?.at(-1);
    return last && parseISO(last.end.date);
  });

  private readonly searches = new Subject<Family>();

  constructor() {
    this.searches
      .pipe(
        switchMap((family) => this.search(family)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected get agesControls(): readonly FormControl<number | null>[] {
    return this.form.controls.ages.controls;
  }

  protected onAddAge(): void {
    this.form.controls.ages.push(ageControl());
  }

  /** One is always there to be filled in. */
  protected onRemoveAge(index: number): void {
    if (this.agesControls.length > 1) this.form.controls.ages.removeAt(index);
  }

  protected onRemoveDate(): void {
    this.form.patchValue({ start: null, end: null });
  }

  protected onFormSubmit(): void {
    if (this.family().dynamic_prices === true) this.searches.next(this.family());
  }

  protected openAccessPlanModal(): void {
    this.templates.openModal('placeAccessPlan', {
      data: this.family().url_map,
      panelClass: 'place_access_modal',
    });
  }

  private search({ id }: Family): Observable<unknown> {
    const form = this.form.getRawValue();
    const { start, end } = form;
    const ages = form.ages.filter((age): age is number => !!age);
    this.isLoading.set(true);
    this.hasFailed.set(false);
    // Offers for other days than those in the form must not be picked by mistake.
    this.dynamicPrices.offers$.next(null);
    this.dynamicPrices.offerDateRange$.next({
      startDate: start && writeDay(start),
      endDate: start && writeDay(end ?? start),
    });
    return this.dynamicPrices
      .getFilteredProductsByFamily(id, { start, end, ages: ages.length ? ages : null })
      .pipe(
        tap((products) =>
          this.store.dispatch(
            SendTrack({
              tagId: TrackingTags.Shop_6,
              kValue: id,
              value: { form, familyId: id, resultCount: products.length },
            }),
          ),
        ),
        catchError((error: unknown) => {
          this.errorHandler.handleError(error);
          this.hasFailed.set(true);
          return EMPTY;
        }),
        finalize(() => this.isLoading.set(false)),
      );
  }

  private getFiltersData(family: Family): Observable<VensaFilterData | null> {
    return this.dynamicPrices.getFilterData(family).pipe(
      tap(({ reloadDays }) => {
        const isChoice = reloadDays !== undefined && reloadDays.length !== 1;
        if (!isChoice) this.form.controls.days.disable();
      }),
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        return EMPTY;
      }),
      startWith(null),
    );
  }
}
