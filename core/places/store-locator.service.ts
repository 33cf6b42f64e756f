/*
 * Searches partners in the area of a map and keeps map views on the device, so that another page
 * can open the store locator at a chosen spot. An address goes through viewAround, which turns a
 * centre, a zoom and a pixel size into corner coordinates; openAt saves that view and then
 * navigates. A search posts the corners and the centre, and its thumbnails reach both the caller
 * and the shared partners$ subject. That subject is emptied when the member is logged out.
 */
import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map, tap, type Observable } from 'rxjs';
import { asContent, asRecord } from '../api/answer-readers';
import { orIfRefused } from '../api/expected-refusal';
import { ProgrammeApi } from '../api/programme-api';
import { StorageService } from '../device/storage.service';
import type { Position } from '../partners/detail/partner-position';
import { asPartner } from '../partners/partner-answers';
import type { Partner, PartnerThumbnail } from '../partners/partner.model';
import { PartnerService } from '../partners/partner.service';
import { asResults, isNothingFound } from '../partners/search.service';
import { duringSession } from '../session/during-session';
import { selectLoggedIn } from '../session/user.selectors';

export interface MapParams {
  zoom: number;
  center: Position;
  bounds: { southWest: Position; northEast: Position };
}

/** Maps whose last view is saved on the device */
export type SavedMap = 'storeLocator' | 'partnerDetail';

const TILE = 256;
/** Default zoom for an address that was picked on another page */
const SEARCH_ZOOM = 15;

/**
 * Sent as the limit of each area search.
 */
const MOST_PARTNERS = 250;

interface Found {
  partners: { results: readonly Partner[] };
}

const asFound = asContent(asRecord<Found>({ partners: asResults(asPartner) }));

/** Partner search by area, and the saved views of maps. */
@Injectable({ providedIn: 'root' })
export class StoreLocatorService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly api = inject(ProgrammeApi);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly window = inject(DOCUMENT).defaultView;

  /** Result of the last search; null before the first one. */
  readonly partners$ = new BehaviorSubject<readonly PartnerThumbnail[] | null>(null);

  readonly defaultLatLngForLang = {
    fr: { lat: 48.853, lng: 2.35 },
    nl: { lat: 50.85034, lng: 4.35171 },
  } satisfies Record<string, Position>;

  /**
   * The store emits the current login state on subscription and again on each change, so partners
   * found in one session are gone before the next. The subscription has no end because the service
   * lives as long as the application.
   */
  constructor() {
    this.store.select(selectLoggedIn).subscribe((isLoggedIn) => {
      if (!isLoggedIn) this.partners$.next(null);
    });
  }

  /**
   * Reads the key that setParameters writes, for example "storeLocatorMapParams". Changing the
   * pattern in one of them alone would lose the saved views.
   */
  getParameters(map: SavedMap): Promise<MapParams | null> {
    return this.storage.getItem<MapParams>(`${map}MapParams`);
  }

  setParameters(view: MapParams, map: SavedMap): Promise<MapParams> {
    return this.storage.setItem(`${map}MapParams`, view);
  }

  /** For an address that was picked on another page. */
  openAround(position: Position, zoom = SEARCH_ZOOM): Promise<void> {
    // Without a window both sizes are 0, and the two corners of the view fall on the centre
    // itself.
    const { innerWidth: width = 0, innerHeight: height = 0 } = this.window ?? {};
    return this.openAt(viewAround(position, zoom, { width, height }));
  }

  /** Opens the store locator with this view. If the view cannot be saved, the member stays on the page. */
  async openAt(view: MapParams): Promise<void> {
    // Saving comes first, so the view is already stored when the page opens. An error goes to the
    // ErrorHandler and is not thrown again: the promise resolves either way.
    try {
      await this.setParameters(view, 'storeLocator');
      await this.router.navigateByUrl('/store-locator');
    } catch (error) {
      this.errorHandler.handleError(error);
    }
  }

  /** Sorted by distance from the centre. */
  getPartnersFromBounds({ center, bounds }: MapParams): Observable<readonly PartnerThumbnail[]> {
    const corners = [bounds.southWest, bounds.northEast].map(({ lat, lng }) => [lat, lng]);
    // Corners are sent as latitude before longitude, such as [[48.8,2.3],[48.9,2.4]]. toFixed
    // keeps tiny coordinates out of exponent notation: 0.0000001 becomes "0.00000010", not "1e-7".
    const area = {
      geoshape: JSON.stringify(corners),
      location: `${center.lat.toFixed(8)},${center.lng.toFixed(8)}`,
      limit: MOST_PARTNERS,
    };
    // A refusal that isNothingFound recognises counts as an empty result, so partners$ gets [] and
    // not the previous list. An error that gets through leaves partners$ as it was.
    return this.api.post('/:apiKey/partner/search', area, asFound).pipe(
      map(({ partners }) => partners.results),
      orIfRefused<readonly Partner[]>([], isNothingFound),
      map((partners) => partners.map(PartnerService.transformPartnerToPartnerThumbnail)),
      duringSession(this.store),
      tap((partners) => this.partners$.next(partners)),
    );
  }
}

/** The view of a map of this size, in pixels. */
export function viewAround(
  center: Position,
  zoom: number,
  size: { width: number; height: number },
): MapParams {
  // Web Mercator: the world is a square of 256 pixels at zoom 0, and its side doubles with each
  // zoom level. With a centre of 0,0 and a view of 256 by 256 at zoom 0, x and y are 128 and the
  // corners come out at longitude ±180 and latitude about ±85.05.
  const world = TILE * 2 ** zoom;
  const x = ((center.lng + 180) / 360) * world;
  const y = (0.5 - Math.atanh(Math.sin((center.lat * Math.PI) / 180)) / (2 * Math.PI)) * world;
  // Inverse of the two lines above, for a point shifted from the centre. Pixels count downwards
  // while latitude grows upwards, so the south-west corner needs a positive shift down.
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

/**
 * The edges belong to the area: a partner exactly on the northern latitude is within it.
 */
export const isWithin = ({ southWest, northEast }: MapParams['bounds'], { lat, lng }: Position) =>
  lat >= southWest.lat && lat <= northEast.lat && lng >= southWest.lng && lng <= northEast.lng;
