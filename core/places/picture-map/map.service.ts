import { inject, Injectable } from '@angular/core';
import { map, of, tap, type Observable } from 'rxjs';
import { asId, asList, asNumber, asRecord } from '../../api/answer-readers';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi } from '../../api/programme-api';
import { isOver } from '../../texts/moment';

/** A part of the picture map with its own picture. Its edges are fractions of the whole picture. */
export interface MobileZone {
  id: number;
  start_x: number;
  end_x: number;
  start_y: number;
  end_y: number;
  image_name: string;
}

/** The position of a place on the picture map, as fractions of its size. */
export interface CartProductFamilyLocation {
  id: number;
  x: number;
  y: number;
  expire_at?: string | null;
  cartProductFamily: { id: number | string; logo?: string | null; name?: string };
  isExpired?: boolean;
}

const asZone = asRecord<MobileZone>(
  { id: asId, start_x: asNumber, end_x: asNumber, start_y: asNumber, end_y: asNumber },
  'id',
);

const asLocation = asRecord<CartProductFamilyLocation>(
  {
    id: asId,
    x: asNumber,
    y: asNumber,
    cartProductFamily: asRecord<CartProductFamilyLocation['cartProductFamily']>(),
  },
  'id',
  'cartProductFamily',
);

const ADDRESS = '/:apiKey/cart-product-family-locations';
const ALL_ZONES = 0;

export const isExpired = ({ expire_at }: CartProductFamilyLocation): boolean => isOver(expire_at);

/** The places of the ticket shop on a picture map. */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly api = inject(ProgrammeApi);
  /** Cache by zone id */
  private readonly placesLocation = new Map<number, readonly CartProductFamilyLocation[]>();

  getMobileZones(): Observable<readonly MobileZone[]> {
    return this.api.get(`${ADDRESS}/zones`, asList(asZone));
  }

  /** All locations, or those of one zone. Non-empty answers are cached. */
  geCartProductFamilyLocations(
    zone?: Pick<MobileZone, 'id'>,
  ): Observable<readonly CartProductFamilyLocation[]> {
    const key = zone?.id ?? ALL_ZONES;
    const known = this.placesLocation.get(key);
    if (known?.length) return of(known);
    const address = key === ALL_ZONES ? ADDRESS : `${ADDRESS}/${pathSegment(key)}`;
    return this.api.get(address, asList(asLocation)).pipe(
      map((locations) => locations.map(prepare)),
      tap((locations) => this.placesLocation.set(key, locations)),
    );
  }
}

function prepare(location: CartProductFamilyLocation): CartProductFamilyLocation {
  const place = location.cartProductFamily;
  // The map uses transparent logos.
  const logo = place.logo?.replace('.jpg', '.png').replace('/vensa/', '/vensa/map/');
  return {
    ...location,
    isExpired: isExpired(location),
    cartProductFamily: { ...place, logo },
  };
}
