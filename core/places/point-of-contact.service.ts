import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, of, timeout, type Observable } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { positionOf, type Position } from '../partners/detail/partner-position';
import type { Outlet } from '../partners/partner.model';

type Place = Pick<Outlet, 'geolocation'>;

/** The broker through whom a member is insured. Any text may be missing or empty. */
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
  /** Address of its pin on the map */
  pin_picto?: string;
  shouldShowPocOnMap?: boolean;
  /** The map shows these places in place of the broker's own. */
  shouldShowPocListOnMap?: boolean;
  pocList?: readonly Place[];
}

/** Where the map shows the broker. */
export function officesOf(broker: Broker | null): readonly Position[] {
  const { shouldShowPocListOnMap, pocList, shouldShowPocOnMap } = broker ?? {};
  const places =
    shouldShowPocListOnMap && pocList ? pocList : broker && shouldShowPocOnMap ? [broker] : [];
  return places.flatMap((place) => positionOf(place) ?? []);
}

const PATIENCE = 10_000;

@Injectable({ providedIn: 'root' })
export class PointOfContactService {
  private readonly http = inject(HttpClient);

  /** The signed-in member's broker: without any field for a member who has none, null after a failure. */
  getPointOfContact(): Observable<Broker | null> {
    return this.http
      .get<ApiAnswer<{ pointOfContact?: Broker | [] }>>('/:apiKey/user/point_of_contact')
      .pipe(
        timeout(PATIENCE),
        map(({ content }) => {
          const broker = content?.pointOfContact;
          // The API writes "none" as an empty list.
          return broker && !Array.isArray(broker) ? broker : {};
        }),
        catchError(() => of(null)),
      );
  }
}
