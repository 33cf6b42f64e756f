import { inject, Injectable } from '@angular/core';
import { catchError, map, of, timeout, type Observable } from 'rxjs';
import {
  asContent,
  asFlag,
  asList,
  asOptional,
  asRecord,
  type Reader,
} from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import { positionOf, type Position } from '../partners/detail/partner-position';
import type { Outlet } from '../partners/partner.model';

type Place = Pick<Outlet, 'geolocation'>;

/** The member's insurance broker. Any text may be missing or empty. */
export interface Broker extends Place {
  officialName?: string;
  picture?: string;
  logo?: string;
  address1?: string;
  address2?: string;
  address3?: string;
  zipcode?: string;
  city?: string;
  phone?: string;
  email?: string;
  website?: string;
  /** Image of the pin on the map */
  pin_picto?: string;
  shouldShowPocOnMap?: boolean;
  /** The map shows `pocList` instead of the broker's own position. */
  shouldShowPocListOnMap?: boolean;
  pocList?: readonly Place[];
}

/** The broker's positions on the map. */
export function officesOf(broker: Broker | null): readonly Position[] {
  const { shouldShowPocListOnMap, pocList, shouldShowPocOnMap } = broker ?? {};
  const places =
    shouldShowPocListOnMap && pocList ? pocList : broker && shouldShowPocOnMap ? [broker] : [];
  return places.flatMap((place) => positionOf(place) ?? []);
}

/** Keeps a missing list apart from an empty one: see `officesOf`. */
const asPlaces: Reader<readonly Place[]> = (value) =>
  value ? asList(asRecord<Place>())(value) : undefined;

const asAnswer = asContent(
  asRecord<{ pointOfContact?: Broker | null }>({
    pointOfContact: asOptional(
      asRecord<Broker>({
        shouldShowPocOnMap: asFlag,
        shouldShowPocListOnMap: asFlag,
        pocList: asPlaces,
      }),
    ),
  }),
);

const TIMEOUT = 10_000;

@Injectable({ providedIn: 'root' })
export class PointOfContactService {
  private readonly api = inject(ProgrammeApi);

  /** An empty record for members without a broker; null after a failure. */
  getPointOfContact(): Observable<Broker | null> {
    return this.api.get('/:apiKey/user/point_of_contact', asAnswer).pipe(
      timeout(TIMEOUT),
      map(({ pointOfContact }) => pointOfContact ?? {}),
      catchError(() => of(null)),
    );
  }
}
