/*
 * Fetches places from the API and publishes them in subjects that the whole application shares.
 * The returned observables are cold: each subscription sends a request, and the subjects change
 * only when its answer arrives. A failure leaves them as they were, so whoever switches catalogue
 * clears `places$` first, as `DefaultPlaceListComponent` does.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, map, tap, type Observable } from 'rxjs';
import { asFlag, asList, asRecord, asText } from '../../api/answer-readers';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi } from '../../api/programme-api';
import { NO_DAYS, type OfferDateRange } from '../../shop/dynamic-price.service';
import { isOver } from '../../texts/moment';
import type { VensaPlace } from './place.model';

/**
 * Turns a missing text into an empty one, so that `getPlace` can call `toUpperCase` on the type.
 */
const asAnyText = (value: unknown) => asText(value) ?? '';

const asPlace = asRecord<VensaPlace>(
  { id: asText, name: asAnyText, type: asAnyText, opened: asFlag, place_location: asRecord() },
  'id',
);

/** Places of the ticket shop, and the days of the dated offers on the page */
@Injectable({ providedIn: 'root' })
export class VensaPlaceService {
  private readonly api = inject(ProgrammeApi);

  /** Catalogue of the last fetched place or list */
  readonly catalog$ = new BehaviorSubject<string | null>(null);
  /** Places of the last fetched catalogue; null while loading */
  readonly places$ = new BehaviorSubject<readonly VensaPlace[] | null>(null);
  readonly place$ = new BehaviorSubject<VensaPlace | null>(null);
  /**
   * This class only holds the range and never changes it.
   */
  readonly offerDateRange$ = new BehaviorSubject<OfferDateRange>(NO_DAYS);

  getPlaces(vensaTypeName: string): Observable<readonly VensaPlace[]> {
    // Defers the address too, so an id that `pathSegment` refuses becomes an error of the
    // observable.
    return defer(() =>
      this.api.get(
        `/:apiKey/vensa/articles/catalog/${pathSegment(vensaTypeName)}`,
        asList(asPlace),
      ),
    ).pipe(
      map((places) => places.map(withExpiry)),
      tap((places) => {
        // Set before `places$`, so that a subscriber to the places already finds their catalogue
        // here.
        this.catalog$.next(vensaTypeName);
        this.places$.next(places);
      }),
    );
  }

  getPlace(placeId: string): Observable<VensaPlace> {
    return defer(() => this.api.get(`/:apiKey/vensa/places/${pathSegment(placeId)}`, asPlace)).pipe(
      map(withExpiry),
      tap((place) => {
        // The request names no catalogue, so it is taken from the place; `places$` keeps its list.
        this.catalog$.next(place.type.toUpperCase());
        this.place$.next(place);
      }),
    );
  }
}

/**
 * Compares with the clock once, when the answer arrives, so a place that expires later keeps
 * `is_expired: false`. Without an end date the place is returned unchanged and the flag stays
 * undefined.
 */
function withExpiry(place: VensaPlace): VensaPlace {
  const { place_location: location } = place;
  return location?.expire_at
    ? {
        ...place,
        place_location: { ...location, is_expired: isOver(location.expire_at) },
      }
    : place;
}
