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
import { injectHistoryEntry } from '../../addresses/history-entry';
import type { Pagination } from '../../partners/tiles/pagination.model';
import type { ParkView } from '../map/park-map.component';
import { VENSA_CATALOGUE_PARC, type VensaPlace } from './place.model';
import { VensaPlaceService } from './vensa-place.service';

interface PageState {
  /** Code of the chosen catalogue */
  catalogue: string | null;
  /** Page number, from 1 */
  page: number;
}

const PAGE_SIZE = 10;
const FIRST_PAGE: Pagination = { offset: 0, limit: PAGE_SIZE };

/**
 * The places of one catalogue of the ticket shop, or the choice of a catalogue. With a position in the URL,
 * it shows the parks with a map.
 */
@Component({
  selector: 'core-place-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceListComponent {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly historyEntry = injectHistoryEntry<PageState>();
  private readonly placeService = inject(VensaPlaceService);
  private readonly route = inject(ActivatedRoute);

  private readonly requests$ = new Subject<string | null>();

  /** Initial page of the list */
  protected readonly pagination = signal(FIRST_PAGE);

  /** Code of the catalogue; null while the member has not chosen one */
  protected readonly vensaTypeName = signal<string | null>(null);
  /** Map position from the URL */
  private readonly addressView = signal<ParkView | null>(null);
  protected readonly parkView = computed(() =>
    this.vensaTypeName() === VENSA_CATALOGUE_PARC ? this.addressView() : null,
  );

  /** All places of the catalogue; null while loading */
  protected readonly catalogue = toSignal(this.placeService.places$, { requireSync: true });
  /** The places that match the text filter */
  protected readonly places = linkedSignal(() => this.catalogue());
  protected readonly hasFailed = signal(false);

  constructor() {
    this.requests$
      .pipe(
        switchMap((code) => (code === null ? EMPTY : this.getPlaces(code))),
        takeUntilDestroyed(),
      )
      .subscribe();

    this.placeService.places$.next(null);
    // "Back" restores the list. A new visit has nothing to restore, and a reload starts with the choice of a catalogue.
    const router = inject(Router);
    const arrival = router.currentNavigation() ?? router.lastSuccessfulNavigation();
    const isReload = arrival?.id === 1;
    const { catalogue = null, page = 1 } = isReload ? {} : this.historyEntry.read();
    this.show(catalogue);
    // Read after the position: a catalogue in the URL takes precedence.
    this.route.queryParams
      .pipe(takeUntilDestroyed())
      .subscribe((params) => this.followPosition(params));
    this.route.params.pipe(takeUntilDestroyed()).subscribe(({ catalog }) => {
      if (catalog) this.show(String(catalog).toUpperCase());
    });
    this.pagination.set({ offset: (page - 1) * PAGE_SIZE, limit: PAGE_SIZE });
  }

  /** Null returns to the choice of a catalogue. The URL stays the same. */
  protected setVensaTypeName(code: string | null): void {
    this.saveState({ catalogue: code, page: 1 });
    this.show(code);
  }

  protected saveState(change: Partial<PageState>): void {
    this.historyEntry.save(change);
  }

  protected onFilters(places: readonly VensaPlace[]): void {
    this.places.set(places);
  }

  protected retry(): void {
    this.requests$.next(this.vensaTypeName());
  }

  private show(code: string | null): void {
    if (code !== this.vensaTypeName()) {
      this.placeService.places$.next(null);
      this.pagination.set(FIRST_PAGE);
    }
    this.vensaTypeName.set(code);
    this.requests$.next(code);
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

/** Null without a valid position */
function readView({ lat, lng, zoom }: Params): ParkView | null {
  const view = {
    center: { lat: parseFloat(lat), lng: parseFloat(lng) },
    zoom: parseInt(zoom, 10),
  };
  return [view.center.lat, view.center.lng, view.zoom].every(Number.isFinite) ? view : null;
}
