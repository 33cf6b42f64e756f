/*
 * Places the ticket shop's places on a picture map and serves the drawings for it. Coordinates are
 * turned into fractions of the map once, when the module loads, and the zone route filters them
 * against rectangles in the same fractions.
 */
import { memberApi } from '../api';
import { Route } from '../route';
import { dayIn } from '../world/days';
import { draw, isDrawing } from '../world/drawing';
import { Place, places } from '../world/places';

/** Corners of the picture map. */
const map = { west: 2.5, east: 7.5, north: 51.6, south: 45 };

/** Fractions of the map, from its top left corner. */
const zones = [
  { id: 1, start_x: 0, end_x: 0.8, start_y: 0, end_y: 0.14, image_name: 'plan-1.svg' },
  { id: 2, start_x: 0, end_x: 0.8, start_y: 0.14, end_y: 0.32, image_name: 'plan-2.svg' },
  { id: 3, start_x: 0.5, end_x: 1, start_y: 0.5, end_y: 1, image_name: 'plan-3.svg' },
];

/**
 * Longitude 5 gives x = 2.5 / 5 = 0.5, and latitude 48.3 gives y = 3.3 / 6.6 = 0.5; y grows
 * towards the south. The last twelve characters of the place's id must be digits, or the numeric
 * id becomes NaN.
 */
const locationRecord = (place: Place) => ({
  id: Number(place.id.slice(-12)),
  x: (place.longitude - map.west) / (map.east - map.west),
  y: (map.north - place.latitude) / (map.north - map.south),
  ...(place.endsIn === undefined ? {} : { expire_at: `${dayIn(place.endsIn)} 23:59:59` }),
  cartProductFamily: {
    id: place.id,
    name: place.name,
    logo: `/sandbox/assets/vensa/${place.drawing}.jpg`,
  },
});

/**
 * Computed once, so expiry dates are counted from the day of loading and not from the day of the
 * request.
 */
const locations = places.map(locationRecord);

/** The picture map of the ticket shop. No envelopes. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/cart-product-family-locations', () => ({ body: locations })),
  memberApi('GET', '/:language/:key/cart-product-family-locations/zones', () => ({ body: zones })),
  memberApi('GET', '/:language/:key/cart-product-family-locations/:zone', ({ params }) => {
    // An unknown zone gives an empty list, not a 404. Lower edges belong to a zone and upper edges
    // do not: y = 0.14 falls in zone 2, not in zone 1.
    const zone = zones.find(({ id }) => String(id) === params['zone']);
    return {
      body: locations.filter(
        ({ x, y }) =>
          zone && x >= zone.start_x && x < zone.end_x && y >= zone.start_y && y < zone.end_y,
      ),
    };
  }),
  // The map needs a logo without background.
  ...['/assets/vensa/:file', '/assets/vensa/map/:file'].map((path): Route => ({
    method: 'GET',
    path,
    handle: ({ params }) => {
      // The extension is dropped because the answer is SVG even under a .jpg or .png name.
      const name = params['file'].replace(/\.(jpg|png)$/, '');
      return isDrawing(name)
        ? { headers: { 'content-type': 'image/svg+xml' }, rawBody: draw(name, 0) }
        : { status: 404 };
    },
  })),
];
