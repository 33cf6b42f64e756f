import {
  computed,
  Directive,
  DOCUMENT,
  ErrorHandler,
  inject,
  input,
  output,
  signal,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { Store } from '@ngrx/store';
import { isPast } from 'date-fns';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  finalize,
  map,
  merge,
  skip,
  startWith,
  Subject,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { injectHistoryEntry } from '../addresses/history-entry';
import { FailureText } from '../api/failure-text';
import { SendTrack } from '../events/tracking.actions';
import type { EventTrack } from '../events/tracking.model';
import { readMoment } from '../texts/moment';
import {
  DynamicPriceService,
  visitDays,
  type OfferFilter,
  type VensaFilterData,
} from './dynamic-price.service';

type AgeControl = FormControl<number | null>;

interface VisitControls {
  start: FormControl<Date | null>;
  end: FormControl<Date | null>;
  ages: FormArray<AgeControl>;
  /** Duration in days. A `select` gives it as text. */
  days: FormControl<string | number | null>;
  /** Ski domain */
  domain?: FormControl<string | number | null>;
}

export type VisitForm = ReturnType<FormGroup<VisitControls>['getRawValue']>;

const ageControl = (): AgeControl => new FormControl<number | null>(null);

/** Base of the filters that search offers by days, ages and duration, in both shops */
@Directive()
export abstract class VisitFilter<Place extends { id: string | number }> implements OnInit {
  private readonly document = inject(DOCUMENT);
  private readonly dynamicPrices = inject(DynamicPriceService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly failures = inject(FailureText);
  private readonly historyEntry = injectHistoryEntry<{ visit: VisitForm }>();
  private readonly store = inject(Store);

  /** Longest span between first and last day; 0 for a single day */
  readonly range = input<number>();
  /** Results have arrived, or none for these days, and the user has not moved on to another field or menu. */
  readonly found = output();

  readonly form = new FormGroup<VisitControls>({
    start: new FormControl(null),
    end: new FormControl(null),
    ages: new FormArray([ageControl()]),
    days: new FormControl(null),
  });

  protected readonly isLoading = signal(false);
  /** Why the last search failed: a text or text key */
  protected readonly failure = signal<string | null>(null);

  /** Null while loading. The member can search without it. */
  protected readonly bounds = toSignal(
    toObservable(computed(() => this.searchedPlace())).pipe(
      distinctUntilChanged((one, other) => one.id === other.id),
      switchMap((place) => this.getBounds(place)),
    ),
    { initialValue: null },
  );
  protected readonly minAge = computed(() => this.bounds()?.ageRange?.ageMin);
  protected readonly maxAge = computed(() => this.bounds()?.ageRange?.ageMax);
  protected readonly availableDurations = computed(() =>
    [...(this.bounds()?.reloadDays ?? [])].sort((one, other) => one.id - other.id),
  );
  protected readonly minDate = computed(() => {
    const opening = readMoment(this.bounds()?.openRanges?.[0]?.start);
    return opening && isPast(opening) ? new Date() : (opening ?? undefined);
  });
  protected readonly maxDate = computed(
    () => readMoment(this.bounds()?.openRanges?.at(-1)?.end) ?? undefined,
  );

  private readonly searches = new Subject<{ place: Place; isRepeated?: boolean } | null>();

  constructor() {
    this.searches
      .pipe(
        switchMap((search) => (search ? this.search(search.place, search.isRepeated) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe();

    const { start, end } = this.form.controls;
    merge(start.valueChanges, end.valueChanges)
      .pipe(
        // The calendar also reports changes of its limits.
        startWith(null),
        map(() => JSON.stringify(visitDays({ start: start.value, end: end.value }))),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.dropOffers());
  }

  /** Repeats the last search on the way back to this page. */
  ngOnInit(): void {
    const { visit } = this.historyEntry.read();
    if (!visit) return;
    visit.ages.slice(1).forEach(() => this.onAddAge());
    // Not every history keeps dates as such.
    const [start, end] = [visit.start, visit.end].map((day) => day && new Date(day));
    this.form.patchValue({ ...visit, start, end });
    this.form.markAsDirty();
    this.searches.next({ place: this.searchedPlace(), isRepeated: true });
  }

  protected abstract searchedPlace(): Place;

  /** Called when the form gets other days than those of the found offers, which must not be sold any more. */
  protected abstract dropOffers(): void;

  protected abstract find(
    place: Place,
    filter: Omit<VisitForm, 'ages'> & OfferFilter,
  ): Observable<readonly unknown[]>;

  /** The usage event of a search */
  protected abstract usageEvent(place: Place, form: VisitForm, resultCount: number): EventTrack;

  protected get agesControls(): readonly AgeControl[] {
    return this.form.controls.ages.controls;
  }

  protected onAddAge(): void {
    this.form.controls.ages.push(ageControl());
  }

  /** Keeps at least one field. */
  protected onRemoveAge(index: number): void {
    if (this.agesControls.length > 1) this.form.controls.ages.removeAt(index);
  }

  protected onRemoveDate(): void {
    this.form.patchValue({ start: null, end: null });
  }

  protected onFormSubmit(): void {
    this.historyEntry.save({ visit: this.form.getRawValue() });
    this.searches.next({ place: this.searchedPlace() });
  }

  protected cancelSearch(): void {
    this.searches.next(null);
  }

  /** Disables the fields that offer no choice. All are enabled while the bounds are unknown. */
  protected enableChoices(bounds: VensaFilterData | null): void {
    const durations = bounds ? (bounds.reloadDays ?? [null]) : [];
    setEnabled(this.form.controls.days, durations.length !== 1);
  }

  private search(place: Place, isRepeated = false): Observable<unknown> {
    const form = this.form.getRawValue();
    const ages = form.ages.filter((age): age is number => !!age);
    const { activeElement, body } = this.document;
    this.isLoading.set(true);
    this.failure.set(null);
    return this.find(place, { ...form, ages: ages.length ? ages : null }).pipe(
      tap(({ length }) => {
        if (isRepeated) return;
        if ([activeElement, body].includes(this.document.activeElement)) this.found.emit();
        this.store.dispatch(SendTrack(this.usageEvent(place, form, length)));
      }),
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        this.failure.set(this.failures.of(error));
        return EMPTY;
      }),
      finalize(() => this.isLoading.set(false)),
    );
  }

  private getBounds(place: Place): Observable<VensaFilterData | null> {
    return this.dynamicPrices.getFilterData(place).pipe(
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        return EMPTY;
      }),
      startWith(null),
      tap((bounds) => this.enableChoices(bounds)),
    );
  }
}

export function setEnabled(control: FormControl | undefined, isEnabled: boolean): void {
  if (isEnabled) control?.enable();
  else control?.disable();
}
