import type { Outlet } from '../partner.model';

export interface Position {
  lat: number;
  lng: number;
}

/** The API sends 0 for an unknown coordinate. */
export function positionOf({ geolocation }: Pick<Outlet, 'geolocation'>): Position | null {
  const lat = Number(geolocation?.lat);
  const lng = Number(geolocation?.lon);
  return lat && lng ? { lat, lng } : null;
}
