import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ErrorHandler,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router, type Params } from '@angular/router';
import { catchError, EMPTY, Subject, switchMap, type Observable } from 'rxjs';
import type { Pagination } from '../../partners/tiles/pagination.model';
import type { ParkView } from '../map/park-map.component';
import { VENSA_CATALOGUE_PARC, type VensaPlace } from './place.model';
import { VensaPlaceService } from './vensa-place.service';

/** What the browser keeps with the page's place in its history */
interface PageState {
  /** The tile that was tapped */
  catalogue?: string | null;
  /** The page of the list, from 1 on */
  page?: number;
}

const PAGE_SIZE = 10;
const FIRST_PAGE: Pagination = { offset: 0, limit: PAGE_SIZE };

/**
 * The places of one catalogue of the ticket shop, or the choice between the catalogues. With a position
 * in its address, it shows the parks and a map.
 */
@Component({
  selector: 'core-place-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceListComponent {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly location = inject(Location);
  private readonly placeService = inject(VensaPlaceService);
  private readonly route = inject(ActivatedRoute);

  private readonly wanted$ = new Subject<string | null>();

  /** Where the list begins */
  protected readonly pagination = signal(FIRST_PAGE);

  /** The catalogue by its code; null while the member has the choice. */
  protected readonly vensaTypeName = signal<string | null>(null);
  /** Where the map begins, if the address says so */
  private readonly addressView = signal<ParkView | null>(null);
  protected readonly parkView = computed(() =>
    this.vensaTypeName() === VENSA_CATALOGUE_PARC ? this.addressView() : null,
  );

  /** The whole catalogue; null until it comes. */
  protected readonly catalogue = toSignal(this.placeService.places$, { requireSync: true });
  /** What is on show of it */
  protected readonly places = linkedSignal(() => this.catalogue());
  protected readonly hasFailed = signal(false);

  constructor() {
    this.wanted$
      .pipe(
        switchMap((code) => (code === null ? EMPTY : this.getPlaces(code))),
        takeUntilDestroyed(),
      )
      .subscribe();

    this.placeService.places$.next(null);
    // Whoever comes back from a place finds the list as it was. Whoever opens the page has the choice.
    const router = inject(Router);
    const arrival = router.currentNavigation() ?? router.lastSuccessfulNavigation();
    const { catalogue = null, page = 1 } = arrival?.trigger === 'popstate' ? this.state() : {};
    this.show(catalogue);
    // Where the address names both, the catalogue counts.
    this.route.queryParams
      .pipe(takeUntilDestroyed())
      .subscribe((params) => this.followPosition(params));
    this.route.params.pipe(takeUntilDestroyed()).subscribe(({ catalog }) => {
      if (catalog) this.show(String(catalog).toUpperCase());
    });
    this.pagination.set({ offset: (page - 1) * PAGE_SIZE, limit: PAGE_SIZE });
  }

  /** A tile leaves the address as it is. Null gives the choice back. */
  protected setVensaTypeName(code: string | null): void {
    this.remember({ catalogue: code, page: 1 });
    this.show(code);
  }

  protected remember(change: PageState): void {
    this.location.replaceState(this.location.path(true), '', { ...this.state(), ...change });
  }

  protected onFilters(places: readonly VensaPlace[]): void {
    this.places.set(places);
  }

  protected retry(): void {
    this.wanted$.next(this.vensaTypeName());
  }

  private state(): PageState {
    return (this.location.getState() ?? {}) as PageState;
  }

  private show(code: string | null): void {
    if (code !== this.vensaTypeName()) {
      this.placeService.places$.next(null);
      this.pagination.set(FIRST_PAGE);
    }
    this.vensaTypeName.set(code);
    this.wanted$.next(code);
  }

  private followPosition(params: Params): void {
    const view = readView(params);
    this.addressView.set(view);
    if (view) this.show(VENSA_CATALOGUE_PARC);
  }

  private getPlaces(code: string): Observable<unknown> {
    this.hasFailed.set(false);
    return this.placeService.getPlaces(code === 'PARCS' ? VENSA_CATALOGUE_PARC : code).pipe(
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        this.hasFailed.set(true);
        return EMPTY;
      }),
    );
  }
}

/** Whatever is no position shows no map. */
function readView({ lat, lng, zoom }: Params): ParkView | null {
  const view = {
    center: { lat: parseFloat(lat), lng: parseFloat(lng) },
    zoom: parseInt(zoom, 10),
  };
  return [view.center.lat, view.center.lng, view.zoom].every(Number.isFinite) ? view : null;
}
