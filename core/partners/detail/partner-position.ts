import type { Outlet } from '../partner.model';

/** A point of the map. */
export interface Position {
  lat: number;
  lng: number;
}

/** Where a partner or one of its branches is. Zero is how the API writes that it does not know. */
export function positionOf({ geolocation }: Pick<Outlet, 'geolocation'>): Position | null {
  const lat = Number(geolocation?.lat);
  const lng = Number(geolocation?.lon);
  return lat && lng ? { lat, lng } : null;
}
