import { DOCUMENT } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { BehaviorSubject, catchError, map, of, tap, throwError, type Observable } from 'rxjs';
import { asContent, asList, asRecord } from '../api/answer-readers';
import { answerOf } from '../api/api-answer';
import { ProgrammeApi } from '../api/programme-api';
import { StorageService } from '../device/storage.service';
import type { Position } from '../partners/detail/partner-position';
import { asPartner } from '../partners/partner-answers';
import type { Partner, PartnerThumbnail } from '../partners/partner.model';
import { PartnerService } from '../partners/partner.service';
import { duringSession } from '../session/during-session';
import { selectLoggedIn } from '../session/user.selectors';

/** What a map shows. */
export interface MapParams {
  zoom: number;
  center: Position;
  bounds: { southWest: Position; northEast: Position };
}

/** The views that maps leave behind: the member's own map of partners begins where the last one ended. */
export type SavedMap = 'storeLocator' | 'partnerDetail';

const TILE = 256;
/** How close the map begins to an address that was searched on another page */
const SEARCH_ZOOM = 15;

/** One search of the map brings no more than this. */
const MOST_PARTNERS = 250;

interface Found {
  partners: { results: readonly Partner[] };
}

const asFound = asContent(
  asRecord<Found>(
    { partners: asRecord<Found['partners']>({ results: asList(asPartner) }) },
    'partners',
  ),
);

/** The API reports "no results" as a refusal, with a code that is about the search. */
const isNothingFound = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse &&
  failure.status === 200 &&
  /^(search\.|partner\.|[^.]*$)/.test(answerOf(failure)?.message_code ?? '');

/** What every map of the site has in common. */
@Injectable({ providedIn: 'root' })
export class StoreLocatorService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly api = inject(ProgrammeApi);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly window = inject(DOCUMENT).defaultView;

  /** What the last search of the map has found; null before the first one. */
  readonly partners$ = new BehaviorSubject<readonly PartnerThumbnail[] | null>(null);

  readonly defaultLatLngForLang = {
    fr: { lat: 48.853, lng: 2.35 },
    nl: { lat: 50.85034, lng: 4.35171 },
  } satisfies Record<string, Position>;

  constructor() {
    // The next member begins with nothing.
    this.store.select(selectLoggedIn).subscribe((isLoggedIn) => {
      if (!isLoggedIn) this.partners$.next(null);
    });
  }

  /** The view that was kept, if any. */
  getParameters(map: SavedMap): Promise<MapParams | null> {
    return this.storage.getItem<MapParams>(`${map}MapParams`);
  }

  /** Keeps a view for the next map of that name. */
  setParameters(view: MapParams, map: SavedMap): Promise<MapParams> {
    return this.storage.setItem(`${map}MapParams`, view);
  }

  /** Opens the store locator around an address that was searched on another page. */
  openAround(position: Position, zoom = SEARCH_ZOOM): Promise<void> {
    const { innerWidth: width = 0, innerHeight: height = 0 } = this.window ?? {};
    return this.openAt(viewAround(position, zoom, { width, height }));
  }

  /** Opens the store locator with this view. If the view cannot be saved, the member stays on the page. */
  async openAt(view: MapParams): Promise<void> {
    try {
      await this.setParameters(view, 'storeLocator');
      await this.router.navigateByUrl('/store-locator');
    } catch (error) {
      this.errorHandler.handleError(error);
    }
  }

  /** The partners of a piece of the map, the nearest to its centre first. */
  getPartnersFromBounds({ center, bounds }: MapParams): Observable<readonly PartnerThumbnail[]> {
    const corners = [bounds.southWest, bounds.northEast].map(({ lat, lng }) => [lat, lng]);
    const area = {
      geoshape: JSON.stringify(corners),
      location: `${center.lat.toFixed(8)},${center.lng.toFixed(8)}`,
      limit: MOST_PARTNERS,
    };
    return this.api.post('/:apiKey/partner/search', area, asFound).pipe(
      map(({ partners }) => partners.results),
      catchError((failure: unknown) =>
        isNothingFound(failure) ? of([]) : throwError(() => failure),
      ),
      map((partners) => partners.map(PartnerService.transformPartnerToPartnerThumbnail)),
      duringSession(this.store),
      tap((partners) => this.partners$.next(partners)),
    );
  }
}

/** What a map of this size, in pixels, shows around a place. */
export function viewAround(
  center: Position,
  zoom: number,
  size: { width: number; height: number },
): MapParams {
  const world = TILE * 2 ** zoom;
  const x = ((center.lng + 180) / 360) * world;
  const y = (0.5 - Math.atanh(Math.sin((center.lat * Math.PI) / 180)) / (2 * Math.PI)) * world;
  const at = (right: number, down: number): Position => ({
    lng: ((x + right) / world) * 360 - 180,
    lat: (Math.atan(Math.sinh((0.5 - (y + down) / world) * 2 * Math.PI)) * 180) / Math.PI,
  });
  return {
    zoom,
    center,
    bounds: {
      southWest: at(-size.width / 2, size.height / 2),
      northEast: at(size.width / 2, -size.height / 2),
    },
  };
}

export const isWithin = ({ southWest, northEast }: MapParams['bounds'], { lat, lng }: Position) =>
  lat >= southWest.lat && lat <= northEast.lat && lng >= southWest.lng && lng <= northEast.lng;
