import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ErrorHandler,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  firstValueFrom,
  map,
  of,
  race,
  shareReplay,
  Subject,
  switchMap,
  take,
  timer,
  type Observable,
} from 'rxjs';
import { injectCookiesDecided } from '../consent/cookies-decided';
import { GeolocationService, type GeolocationResult } from '../device/geolocation.service';
import { StorageService } from '../device/storage.service';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import type { Category } from '../partners/category.model';
import { CategoryService } from '../partners/category.service';
import type { Position } from '../partners/detail/partner-position';
import type { PartnerThumbnail } from '../partners/partner.model';
import { AlertService } from '../screens/alerts/alert.service';
import { TemplateService } from '../screens/template.service';
import { BrokerService } from './broker.service';
import { officesOf } from './point-of-contact.service';
import { isWithin, StoreLocatorService, type MapParams } from './store-locator.service';

/** What the page asks of its map. */
export interface PartnersMap {
  view(): MapParams;
  /** Gives what will be in view, before the map has arrived. */
  moveTo(center: Position, zoom: number): MapParams;
}

/** Where the map begins */
export type MapStart = Pick<MapParams, 'center' | 'zoom'>;

/** Says that this device has read why the map did not begin where the member is. */
const TOLD = 'storeLocatorBlockedGeolocationWarning';

const FARTHEST = 6;
/** From farther away, an address that was searched would be a dot in its province. */
const FARTHEST_ADDRESS = 8;
const ADDRESS_ZOOM = 12;
/** In milliseconds. Until the map has come there, no other address is asked for. */
const WAY_TO_ADDRESS = 800;
/** In milliseconds, from a zoom-out to the search that follows it. */
const ZOOM_PAUSE = 1000;

/**
 * The partners around the member: on a map, and in a list that says the same. The map begins where it
 * was left, else where the device is.
 */
@Component({
  selector: 'core-store-locator',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultStoreLocatorComponent {
  private readonly alerts = inject(AlertService);
  private readonly cookiesDecided$ = injectCookiesDecided();
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly geolocation = inject(GeolocationService);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly storeLocator = inject(StoreLocatorService);
  private readonly templates = inject(TemplateService);

  /** Where the map begins when nobody can say where the device is */
  protected readonly defaultCenter: Position = this.storeLocator.defaultLatLngForLang.fr;
  protected readonly defaultZoom: number = 15;
  /** A search that finds fewer looks further out. */
  protected readonly minPartners: number = 10;
  /** How often it does */
  protected readonly maxRetryResults: number = 4;
  protected readonly partnersPagedLimit: number = 5;

  /** Null while the saved view is read. Also the fallback where the device's position is unknown. */
  protected readonly start = signal<MapStart | null>(null);
  protected readonly hideSidebar = signal(true);
  protected readonly showSearchBar = signal(true);
  protected readonly toggleDropdownFilters = signal(false);
  protected readonly partnersLoading = signal(true);
  /** The last search has not been answered. */
  protected readonly hasFailed = signal(false);
  /** Where the member is, as far as anybody knows */
  protected readonly member = signal<Position | null>(null);
  /** Whose address shows on the map while the pointer rests on its row */
  protected readonly pointed = signal<PartnerThumbnail | null>(null);

  /** What the last search has found, and where; null before the first one. */
  protected readonly found = signal<{
    partners: readonly PartnerThumbnail[];
    view: MapParams;
  } | null>(null);

  private readonly defaultCategories = toSignal(inject(CategoryService).categories$, {
    requireSync: true,
  });
  protected readonly filtersCategories = linkedSignal<readonly Category[]>(this.defaultCategories);

  /** Those of the chosen categories; without a choice also those of none. */
  protected readonly partners = computed<readonly PartnerThumbnail[]>(() => {
    const partners = this.found()?.partners ?? [];
    const chosen = this.filtersCategories();
    return chosen.length === this.defaultCategories().length
      ? partners
      : partners.filter(({ category }) => chosen.some(({ id }) => id === category?.id));
  });
  /** The same for the list: the partner whose pin was opened stands first. */
  protected readonly partnersLocalized = linkedSignal(this.partners);
  protected readonly pagination = computed(() => {
    this.partnersLocalized();
    return { offset: 0, limit: this.partnersPagedLimit };
  });

  private readonly brokers = inject(BrokerService);
  protected readonly broker = this.brokers.broker;
  /** The broker's offices in the area of the last search */
  protected readonly offices = computed(
    () => {
      const bounds = this.found()?.view.bounds;
      return bounds ? officesOf(this.broker()).filter((place) => isWithin(bounds, place)) : [];
    },
    // A broker without offices here must not redraw the pins.
    { equal: (one, other) => !one.length && !other.length },
  );

  private map?: PartnersMap;
  private hasSavedView = false;
  /** What is known of the device's place, for the reports of searches */
  private device$: Observable<GeolocationResult> = EMPTY;
  private readonly held$ = new Subject<void>();
  private readonly moved$ = new Subject<MapParams>();
  /** Ways to a piece of the map, each followed by its searches. A newer one ends all of the one before. */
  private readonly runs$ = new Subject<Observable<MapParams>>();

  constructor() {
    this.runs$
      .pipe(
        switchMap((way$) =>
          defer(() => {
            this.partnersLoading.set(true);
            this.hasFailed.set(false);
            return way$;
          }).pipe(
            switchMap((view) => this.search(view)),
            catchError((error: unknown) => {
              this.alerts.show(error);
              this.hasFailed.set(true);
              return EMPTY;
            }),
            finalize(() => this.partnersLoading.set(false)),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
    void this.storeLocator
      .getParameters('storeLocator')
      .catch(() => null)
      .then((saved) => {
        this.hasSavedView = !!saved;
        this.start.set({
          center: saved?.center ?? this.defaultCenter,
          zoom: saved?.zoom || this.defaultZoom,
        });
      });
  }

  protected onMapReady(target: PartnersMap): void {
    this.map = target;
    const device$ = this.locate();
    device$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((result) => {
      this.member.set(placeOf(result));
      if (result.error) void this.explain(result.error);
    });
    this.runs$.next(
      this.hasSavedView
        ? of(target.view())
        : race(
            device$.pipe(map((result) => this.startAt(target, placeOf(result)))),
            // Whoever does not wait for the device stays where they have gone.
            this.held$.pipe(switchMap(() => this.moved$)),
          ).pipe(take(1)),
    );
  }

  /** The member has taken the map in hand. */
  protected onMapHeld(): void {
    this.held$.next();
  }

  protected onMapMoved(view: MapParams): void {
    this.moved$.next(view);
    this.storeLocator
      .setParameters(view, 'storeLocator')
      .catch((error: unknown) => this.errorHandler.handleError(error));
  }

  /** Searches what the map shows now. */
  protected reloadData(): void {
    if (this.map && !this.partnersLoading()) this.runs$.next(of(this.map.view()));
  }

  /** Goes to an address, and searches there. */
  protected changeMapCoordinates(position: Position): void {
    if (!this.map) return;
    const { zoom } = this.map.view();
    const closeEnough = zoom > FARTHEST_ADDRESS ? zoom : ADDRESS_ZOOM;
    this.runs$.next(of(this.map.moveTo(position, closeEnough)));
    this.showSearchBar.set(false);
    timer(WAY_TO_ADDRESS)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.showSearchBar.set(true));
  }

  /** Goes where the member is; where that is unknown, to where the map has begun. */
  protected getCurrentCoordinatesByGeolocation(): void {
    const target = this.map;
    if (!target) return;
    this.runs$.next(
      this.locate(this.start()?.center).pipe(
        map((result) => {
          this.member.set(placeOf(result));
          if (result.error) void this.explain(result.error, true);
          return this.startAt(target, placeOf(result));
        }),
      ),
    );
  }

  protected onCategoryFilterChanged(categories: readonly Category[]): void {
    this.filtersCategories.set(categories);
  }

  protected onMouseEnterPartner(partner: PartnerThumbnail | null | undefined): void {
    this.pointed.set(partner ?? null);
  }

  /** The next row may have been reached before this one says that it is left. */
  protected onMouseLeavePartner(partner: PartnerThumbnail | null | undefined): void {
    this.pointed.update((pointed) => (pointed?.id === partner?.id ? null : pointed));
  }

  protected onSelectPartnerInPopup(partner: PartnerThumbnail): void {
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Storeloc_1, kValue: partner.id }));
    this.partnersLocalized.update((partners) => [
      partner,
      ...partners.filter(({ id }) => id !== partner.id),
    ]);
  }

  protected toggleSidebar(): void {
    this.hideSidebar.update((isHidden) => !isHidden);
  }

  protected openBlockedGeolocationModal(error: GeolocationResult['error']): void {
    this.templates.openModal('blockedGeolocationModal', { data: error });
  }

  private startAt(target: PartnersMap, center: Position): MapParams {
    this.start.set({ center, zoom: this.defaultZoom });
    return target.moveTo(center, this.defaultZoom);
  }

  /** Searches there and, as long as too few partners are found, further out. */
  private search(view: MapParams, answers = 1): Observable<never> {
    return this.storeLocator.getPartnersFromBounds(view).pipe(
      switchMap((partners) => {
        const { length } = partners;
        const value = { countPartnerDisplayed: length };
        this.store.dispatch(SendTrack({ tagId: TrackingTags.Search_SL, value }));
        const isLast =
          length >= this.minPartners || answers > this.maxRetryResults || view.zoom <= FARTHEST;
        if (isLast) {
          this.found.set({ partners, view });
          this.brokers.retry();
        }
        this.reportSearch();
        const target = this.map;
        if (isLast || !target) return EMPTY;
        target.moveTo(view.center, view.zoom - this.getUnZoomFromPartnersFill(length, view.zoom));
        return timer(ZOOM_PAUSE).pipe(switchMap(() => this.search(target.view(), answers + 1)));
      }),
    );
  }

  /** The fewer there are, the further out it goes. */
  private getUnZoomFromPartnersFill(count: number, zoom: number): number {
    const fill = count / this.minPartners;
    return 1 + (count === 0 ? 1 : fill < 0.5 ? 0.5 : 0) + (zoom > 14 ? 0.5 : 0);
  }

  private reportSearch(): void {
    const searchResults = this.found()?.partners.length ?? 0;
    this.device$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((result) => {
      const { lat: latitude, lng: longitude } =
        (result.error && this.start()?.center) || placeOf(result);
      this.store.dispatch(
        SendTrack({
          tagId: TrackingTags.Srch_2,
          kValue: String(searchResults),
          value: { latitude, longitude, searchResults },
        }),
      );
    });
  }

  private locate(otherwise = this.defaultCenter): Observable<GeolocationResult> {
    this.device$ = this.geolocation
      .getCurrentCoordinates(otherwise)
      .pipe(shareReplay({ bufferSize: 1, refCount: false }));
    return this.device$;
  }

  /** With a dialog, once. Later, a line is enough for whoever has asked to be found. */
  private async explain(
    error: NonNullable<GeolocationResult['error']>,
    isAsked = false,
  ): Promise<void> {
    try {
      if (await this.storage.getItem(TOLD)) {
        if (isAsked) this.alerts.show(error.desc);
        return;
      }
      await firstValueFrom(this.cookiesDecided$);
      if (this.destroyRef.destroyed) return;
      await this.storage.setItem(TOLD, true);
      this.openBlockedGeolocationModal(error);
    } catch (failure) {
      this.errorHandler.handleError(failure);
    }
  }
}

const placeOf = ({ coordinates }: GeolocationResult): Position => ({
  lat: coordinates.latitude,
  lng: coordinates.longitude,
});
