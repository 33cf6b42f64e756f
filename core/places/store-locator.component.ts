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
import { injectHistoryEntry } from '../addresses/history-entry';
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

export interface PartnersMap {
  /** During a move of the page, the view at its end. `moveTo` returns it too. */
  view(): MapParams;
  moveTo(center: Position, zoom: number): MapParams;
  /** Keeps the centre, also if the member is moving the map. */
  zoomOut(steps: number): void;
}

interface SearchedView extends MapParams {
  /** The map does not zoom out, however few partners are in this view. */
  isKept?: boolean;
}

export type MapStart = Pick<MapParams, 'center' | 'zoom'>;

/** Storage key: the dialog about the missing position has been shown on this device. */
const DIALOG_SHOWN = 'storeLocatorBlockedGeolocationWarning';

const MIN_ZOOM = 6;
/** Up to this zoom, a picked address changes the zoom to `ADDRESS_ZOOM`. */
const MAX_OVERVIEW_ZOOM = 8;
const ADDRESS_ZOOM = 12;
/** Milliseconds without a search bar, while the map moves to the picked address */
const MOVE_TIME = 800;
/** Milliseconds between a zoom-out and the next search */
const ZOOM_PAUSE = 1000;

/** Partners on a map and in a list. The map starts at the saved view, else at the device's position. */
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
  private readonly historyEntry = injectHistoryEntry<{
    hadMap: boolean;
    isListOpen: boolean;
    /** Not the chosen ones: those of another language are unknown here. */
    hiddenCategoryIds: readonly Category['id'][];
  }>();
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly storeLocator = inject(StoreLocatorService);
  private readonly templates = inject(TemplateService);

  /** For devices without a position */
  protected readonly defaultCenter: Position = this.storeLocator.defaultLatLngForLang.fr;
  protected readonly defaultZoom: number = 15;
  /** With fewer partners, the map zooms out and searches again. */
  protected readonly minPartners: number = 10;
  /** Highest number of zoom-outs per search */
  protected readonly maxRetryResults: number = 4;
  protected readonly partnersPagedLimit: number = 5;

  /** Null while the saved view is loading. Also the fallback when the device has no position. */
  protected readonly start = signal<MapStart | null>(null);
  protected readonly hideSidebar = signal(!this.historyEntry.read().isListOpen);
  protected readonly showSearchBar = signal(true);
  protected readonly toggleDropdownFilters = signal(false);
  protected readonly partnersLoading = signal(true);
  protected readonly hasFailed = signal(false);
  /** The device's position, or the fallback */
  protected readonly member = signal<Position | null>(null);
  /** The partner whose row has the pointer or the focus: the map shows its address. */
  protected readonly pointed = signal<PartnerThumbnail | null>(null);

  /** Result and area of the last search */
  protected readonly found = signal<{
    partners: readonly PartnerThumbnail[];
    view: MapParams;
  } | null>(null);

  private readonly defaultCategories = toSignal(inject(CategoryService).categories$, {
    requireSync: true,
  });
  protected readonly filtersCategories = linkedSignal<readonly Category[]>(() => {
    const { hiddenCategoryIds = [] } = this.historyEntry.read();
    return this.defaultCategories().filter(({ id }) => !hiddenCategoryIds.includes(id));
  });

  /** Filtered by category. Without a filter, partners without a category are included. */
  protected readonly partners = computed<readonly PartnerThumbnail[]>(() => {
    const partners = this.found()?.partners ?? [];
    const chosen = this.filtersCategories();
    return chosen.length === this.defaultCategories().length
      ? partners
      : partners.filter(({ category }) => chosen.some(({ id }) => id === category?.id));
  });
  /** The list's order: a partner moves to the top when its pin is opened. */
  protected readonly partnersLocalized = linkedSignal(this.partners);
  /** A new object returns the list to its first page, where the partner of the opened pin is. */
  protected readonly pagination = linkedSignal({
    source: this.partnersLocalized,
    computation: () => ({ offset: 0, limit: this.partnersPagedLimit }),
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
  private savedView: Partial<MapParams> | null = null;
  /** Where the member wants to go, chosen while the map was loading */
  private wanted: Position | 'device' | null = null;
  private readonly held$ = new Subject<void>();
  private readonly moved$ = new Subject<MapParams>();
  /** Each entry moves the map, then its view is searched. A newer entry cancels the previous one. */
  private readonly moves$ = new Subject<Observable<SearchedView>>();

  constructor() {
    this.moves$
      .pipe(
        switchMap((move$) =>
          defer(() => {
            this.partnersLoading.set(true);
            this.hasFailed.set(false);
            return move$;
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
        this.savedView = saved;
        this.start.set({
          center: saved?.center ?? this.defaultCenter,
          zoom: saved?.zoom || this.defaultZoom,
        });
      });
  }

  protected onMapReady(target: PartnersMap): void {
    this.map = target;
    const { savedView, wanted } = this;
    const device$ = this.locate(wanted === 'device');
    device$.subscribe();
    if (wanted && wanted !== 'device') {
      this.moveToAddress(target, wanted);
    } else if (savedView && !wanted) {
      // On the way back, the member finds what they have left, also if the list now covers a part of that area.
      const isKept = this.historyEntry.read().hadMap;
      const { bounds = target.view().bounds } = isKept ? savedView : {};
      this.moves$.next(of({ ...target.view(), bounds, isKept }));
    } else {
      this.moves$.next(
        race(
          device$.pipe(map((center) => this.startAt(target, center))),
          // A member who moves the map first keeps that view.
          this.held$.pipe(switchMap(() => this.moved$)),
        ).pipe(take(1)),
      );
    }
    this.historyEntry.save({ hadMap: true });
  }

  protected onMapHeld(): void {
    this.held$.next();
  }

  protected onMapMoved(view: MapParams): void {
    this.moved$.next(view);
    this.save(view);
  }

  private save({ zoom, center, bounds }: MapParams): void {
    this.storeLocator
      .setParameters({ zoom, center, bounds }, 'storeLocator')
      .catch((error: unknown) => this.errorHandler.handleError(error));
  }

  protected reloadData(): void {
    if (this.map && !this.partnersLoading()) this.moves$.next(of(this.map.view()));
  }

  protected changeMapCoordinates(position: Position): void {
    if (this.map) this.moveToAddress(this.map, position);
    else this.wanted = position;
    this.showSearchBar.set(false);
    timer(MOVE_TIME)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.showSearchBar.set(true));
  }

  /** Moves to the device's position; without one, to the start of the map. */
  protected getCurrentCoordinatesByGeolocation(): void {
    const target = this.map;
    if (!target) this.wanted = 'device';
    else this.moves$.next(this.locate(true).pipe(map((center) => this.startAt(target, center))));
  }

  protected onCategoryFilterChanged(categories: readonly Category[]): void {
    this.filtersCategories.set(categories);
    const hidden = this.defaultCategories().filter(
      ({ id }) => !categories.some((c) => c.id === id),
    );
    this.historyEntry.save({ hiddenCategoryIds: hidden.map(({ id }) => id) });
  }

  protected onMouseEnterPartner(partner: PartnerThumbnail | null | undefined): void {
    this.pointed.set(partner ?? null);
  }

  /** The pointer may enter the next row before it leaves this one. */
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

  protected toggleSidebar(isHidden = !this.hideSidebar()): void {
    this.hideSidebar.set(isHidden);
    this.historyEntry.save({ isListOpen: !isHidden });
  }

  protected openBlockedGeolocationModal(error: GeolocationResult['error']): void {
    this.templates.openModal('blockedGeolocationModal', { data: error });
  }

  private moveToAddress(target: PartnersMap, position: Position): void {
    const { zoom } = target.view();
    const closeEnough = zoom > MAX_OVERVIEW_ZOOM ? zoom : ADDRESS_ZOOM;
    this.moves$.next(of(target.moveTo(position, closeEnough)));
  }

  private startAt(target: PartnersMap, center: Position): MapParams {
    this.start.set({ center, zoom: this.defaultZoom });
    return target.moveTo(center, this.defaultZoom);
  }

  /** Searches the view, and zooms out while it holds too few partners. */
  private search(view: SearchedView, answers = 1): Observable<never> {
    this.save(view);
    return this.storeLocator.getPartnersFromBounds(view).pipe(
      switchMap((partners) => {
        const { length } = partners;
        const value = { countPartnerDisplayed: length };
        this.store.dispatch(SendTrack({ tagId: TrackingTags.Search_SL, value }));
        const isLast =
          view.isKept === true ||
          length >= this.minPartners ||
          answers > this.maxRetryResults ||
          view.zoom <= MIN_ZOOM;
        if (isLast) {
          this.found.set({ partners, view });
          this.brokers.retry();
        }
        this.reportSearch();
        const target = this.map;
        if (isLast || !target) return EMPTY;
        target.zoomOut(this.getUnZoomFromPartnersFill(length, target.view().zoom));
        return timer(ZOOM_PAUSE).pipe(switchMap(() => this.search(target.view(), answers + 1)));
      }),
    );
  }

  /** Steps of zoom: more of them for fewer partners */
  private getUnZoomFromPartnersFill(count: number, zoom: number): number {
    const fill = count / this.minPartners;
    return 1 + (count === 0 ? 1 : fill < 0.5 ? 0.5 : 0) + (zoom > 14 ? 0.5 : 0);
  }

  private reportSearch(): void {
    const searchResults = this.found()?.partners.length ?? 0;
    this.geolocation
      .getCurrentCoordinates(this.start()?.center ?? this.defaultCenter)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ coordinates: { latitude, longitude } }) => {
        this.store.dispatch(
          SendTrack({
            tagId: TrackingTags.Srch_2,
            kValue: String(searchResults),
            value: { latitude, longitude, searchResults },
          }),
        );
      });
  }

  /**
   * Finds the device and places the member's pin. Without a position, it emits the centre where the map
   * started if the member has asked for the position, else the default centre.
   */
  private locate(isRequested: boolean): Observable<Position> {
    const otherwise = (isRequested && this.start()?.center) || this.defaultCenter;
    return this.geolocation.getCurrentCoordinates(otherwise).pipe(
      map(({ coordinates: { latitude: lat, longitude: lng }, error }) => {
        this.member.set({ lat, lng });
        if (error) void this.explain(error, isRequested);
        return { lat, lng };
      }),
      takeUntilDestroyed(this.destroyRef),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
  }

  /** The first time with a dialog; later with an alert, if the member asked for the position. */
  private async explain(
    error: NonNullable<GeolocationResult['error']>,
    isRequested = false,
  ): Promise<void> {
    try {
      if (await this.storage.getItem(DIALOG_SHOWN)) {
        if (isRequested) this.alerts.show(error.desc);
        return;
      }
      await firstValueFrom(this.cookiesDecided$);
      if (this.destroyRef.destroyed) return;
      await this.storage.setItem(DIALOG_SHOWN, true);
      this.openBlockedGeolocationModal(error);
    } catch (failure) {
      this.errorHandler.handleError(failure);
    }
  }
}
