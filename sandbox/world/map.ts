/*
 * Builds a small map of Belgium and its surroundings, and delivers it either as painted tiles or
 * as vector data. Both forms come from the same towns, coast, roads and streets, which are
 * computed once when the module loads. The streets are invented by arithmetic on a town's index,
 * without chance, so neighbouring tiles fit together and repeated calls agree. The order of the
 * towns matters throughout: it decides which names appear first and how each street grid looks.
 */
import { towns } from './branches';
import { write } from './lettering';
import { Painting } from './painting';

/** Degrees north and east. */
export interface Town {
  readonly name: string;
  readonly zipcode: string;
  readonly lat: number;
  readonly lon: number;
  readonly isLarge: boolean;
}

/**
 * Name, latitude, longitude and postcode, split at spaces, so a name cannot contain one. The first
 * five are the ones named at low zoom levels.
 */
const cities = [
  'Bruxelles 50.8467 4.3525 1000',
  'Antwerpen 51.2194 4.4025 2000',
  'Gent 51.0543 3.7174 9000',
  'Charleroi 50.4108 4.4446 6000',
  'Liège 50.6326 5.5797 4000',
  'Brugge 51.2093 3.2247 8000',
  'Namur 50.4674 4.8720 5000',
  'Leuven 50.8798 4.7005 3000',
  'Mons 50.4542 3.9523 7000',
  'Hasselt 50.9307 5.3325 3500',
  'Kortrijk 50.8280 3.2649 8500',
  'Oostende 51.2254 2.9190 8400',
  'Tournai 50.6056 3.3879 7500',
  'Wavre 50.7172 4.6014 1300',
  'Mechelen 51.0259 4.4776 2800',
  'Lille 50.6292 3.0573 59000',
];

const town = (line: string, isLarge: boolean): Town => {
  const [name, lat, lon, zipcode] = line.split(' ');
  return { name, zipcode, lat: Number(lat), lon: Number(lon), isLarge };
};

/**
 * Large towns must come first: `drawTile` takes the first `largeTowns.length` entries as the large
 * ones. Inserting a town also changes the streets of those behind it.
 */
export const mappedTowns: readonly Town[] = [
  ...cities.map((line) => town(line, true)),
  ...towns.map((line) => town(line, false)),
];

type Point = Pick<Town, 'lat' | 'lon'>;
type Line = readonly Point[];

const point = (lat: number, lon: number): Point => ({ lat, lon });

/**
 * Follows the coast from south to north and closes far out at sea. The first point is not
 * repeated; `ring` does that for the vector data.
 */
const SEA: Line = [
  point(65, -20),
  point(43.5, -20),
  point(43.5, -1.6),
  point(46.2, -1.2),
  point(47.8, -4.4),
  point(48.6, -4.6),
  point(48.7, -1.6),
  point(49.7, -1.8),
  point(49.4, 0.1),
  point(50.1, 1.5),
  point(50.95, 1.85),
  point(51.09, 2.54),
  point(51.25, 2.93),
  point(51.37, 3.37),
  point(51.62, 3.68),
  point(52.1, 4.25),
  point(52.95, 4.75),
  point(53.45, 6.8),
  point(53.9, 8.8),
  point(55.5, 8.1),
  point(57, 8.2),
  point(65, 8),
];

/**
 * Roads pair each town only with later ones, so none is drawn twice. Dividing longitude by 1.6
 * makes up for its shorter degrees at this latitude: Bruxelles and Mechelen are 0.20 apart and get
 * a road, Bruxelles and Gent 0.45 and get none.
 */
const largeTowns = mappedTowns.filter(({ isLarge }) => isLarge);

/** Main roads between large towns. */
const roads: readonly Line[] = largeTowns.flatMap((from, index) =>
  largeTowns
    .slice(index + 1)
    .filter((to) => Math.hypot(from.lat - to.lat, (from.lon - to.lon) / 1.6) < 0.42)
    .map((to) => [from, to]),
);

/** Distance between streets in metres. */
const BLOCK = 190;
const METRES_A_DEGREE = 111_320;

/** A grid of streets, turned by another angle in each town, with room for a park. */
const quarters = mappedTowns.map((town, index) => {
  // Half the width of the grid in metres: 2470 for large towns, 1330 for others.
  const half = (town.isLarge ? 13 : 7) * BLOCK;
  // In radians, from 0 to just under 1. The town at index 1 gets 37/60, about 35 degrees.
  const turn = ((index * 37) % 60) / 60;
  // Turns metres from the town's centre by the angle, then converts them to degrees. A degree of
  // longitude shrinks with the cosine of the latitude; without that the grid would be squeezed
  // from east to west.
  const at = (right: number, up: number): Point => {
    const east = right * Math.cos(turn) - up * Math.sin(turn);
    const north = right * Math.sin(turn) + up * Math.cos(turn);
    const degree = METRES_A_DEGREE * Math.cos((town.lat * Math.PI) / 180);
    return point(town.lat + north / METRES_A_DEGREE, town.lon + east / degree);
  };
  // 27 positions for large towns and 15 for others, so the park's index 10 exists in both.
  const steps = Array.from({ length: (2 * half) / BLOCK + 1 }, (_, step) => {
    // Shifts a street by 0 to 48 metres to make the grid less regular. This stays well below
    // `BLOCK`, so streets keep their order.
    const bend = ((step * 7 + index) % 5) * 12;
    return step * BLOCK - half + bend;
  });
  const [left, right, low, high] = [steps[3], steps[5], steps[8], steps[10]];
  return {
    town,
    // Shortens the streets to a rough circle.
    streets: steps.flatMap((step, count): Line[] => {
      // The last position can lie beyond `half` because of its bend; without the maximum, the root
      // would be NaN. The second term lengthens streets by 0 to 3 blocks to roughen the edge.
      const reach = Math.sqrt(Math.max(0, half ** 2 - step ** 2)) + ((count * 5) % 4) * BLOCK;
      return [
        [at(-reach, step), at(reach, step)],
        [at(step, -reach), at(step, reach)],
      ];
    }),
    park: [at(left, low), at(right, low), at(right, high), at(left, high)] satisfies Line,
  };
});

const colours = {
  land: '#f3efe4',
  sea: '#b9d8e4',
  road: '#f0c36a',
  street: '#ffffff',
  park: '#cfe5c9',
  name: '#17302b',
  halo: '#ffffff',
};

/** First zoom level with streets. */
const STREETS_ZOOM = 12;

const SIDE = 256;

/** Draws one tile: towns, roads, and streets when zoomed in. */
export function drawTile(zoom: number, column: number, row: number): Buffer {
  // Width of the whole world in pixels at this zoom level: 1,048,576 at level 12.
  const across = SIDE * 2 ** zoom;
  // Web Mercator: converts degrees to pixels within this tile. Results below 0 or above 256 lie in
  // neighbouring tiles.
  const at = ({ lat, lon }: Point): readonly [number, number] => {
    const north = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360));
    return [
      ((lon + 180) / 360) * across - column * SIDE,
      (0.5 - north / (2 * Math.PI)) * across - row * SIDE,
    ];
  };
  const isNear = (one: Point, margin: number) =>
    at(one).every((place) => place > -margin && place < SIDE + margin);

  const square = new Painting(SIDE, colours.land);
  // The margin is 1/8000 of the world's width, about 3.2 km on the ground around Bruxelles.
  // Streets of a large town end at most 2470 + 570 = 3040 metres from its centre, so none is
  // missing where they cross into this tile.
  const close =
    zoom < STREETS_ZOOM ? [] : quarters.filter(({ town }) => isNear(town, across / 8e3));
  close.forEach(({ park }) => square.shape(park.map(at), colours.park));
  for (const street of close.flatMap(({ streets }) => streets)) {
    square.line(street.map(at), 5, colours.street);
  }
  // Painted after parks and streets, so that it covers those of coastal towns that would run into
  // the water.
  square.shape(SEA.map(at), colours.sea);
  roads.forEach((road) => square.line(road.map(at), zoom < STREETS_ZOOM ? 3 : 10, colours.road));
  // All towns above level 8, the large ones at 8, five below. The margin of a whole tile keeps
  // names whose town lies in the tile to the left but whose letters reach into this one.
  const signs = mappedTowns
    // Few names fit at low zoom levels.
    .slice(0, zoom > 8 ? undefined : zoom > 7 ? largeTowns.length : 5)
    .filter((town) => isNear(town, SIDE));
  for (const town of signs) {
    const [x, y] = at(town);
    const name = write(town.name, [x + 8, y + 5], town.isLarge ? 15 : 12);
    // The halo of the whole name comes first; done letter by letter, it would cover parts of the
    // letter before.
    name.forEach((line) => square.line(line, 5, colours.halo));
    name.forEach((line) => square.line(line, town.isLarge ? 2 : 1.5, colours.name));
    square.line([at(town), at(town)], 6, colours.name);
  }
  return square.png();
}

/** Vector data of the same map, for browsers that draw it themselves. */
export function mapStyle() {
  // GeoJSON wants longitude first. Five decimals are exact to about a metre.
  const place = ({ lat, lon }: Point) => [Number(lon.toFixed(5)), Number(lat.toFixed(5))];
  // GeoJSON polygons must end on their first point.
  const ring = (line: Line) => [...line, line[0]].map(place);
  const shape = (type: string, coordinates: unknown) => ({
    type: 'geojson',
    data: { type: 'Feature', properties: {}, geometry: { type, coordinates } },
  });
  // Line width grows evenly between levels 8 and 16: from 3 to 10 gives 6.5 at level 12.
  const growing = (from: number, to: number) => ({
    'line-width': ['interpolate', ['linear'], ['zoom'], 8, from, 16, to],
  });
  // The rank is the sort key of the labels. Lower ones are placed first, so large towns win where
  // names collide.
  const signs = mappedTowns.map((town, index) => ({
    type: 'Feature',
    properties: { name: town.name, isLarge: town.isLarge, rank: index },
    geometry: { type: 'Point', coordinates: place(town) },
  }));
  const lines = (all: readonly Line[]) =>
    shape(
      'MultiLineString',
      all.map((line) => line.map(place)),
    );
  // Layers are drawn in their order here, which has to match the painted tiles: sea over streets,
  // roads over sea, names on top.
  return {
    version: 8,
    sources: {
      parks: shape(
        'MultiPolygon',
        quarters.map(({ park }) => [ring(park)]),
      ),
      roads: lines(roads),
      sea: shape('Polygon', [ring(SEA)]),
      streets: lines(quarters.flatMap(({ streets }) => streets)),
      towns: { type: 'geojson', data: { type: 'FeatureCollection', features: signs } },
    },
    layers: [
      { id: 'land', type: 'background', paint: { 'background-color': colours.land } },
      {
        id: 'parks',
        type: 'fill',
        source: 'parks',
        minzoom: STREETS_ZOOM - 1,
        paint: { 'fill-color': colours.park },
      },
      {
        id: 'streets',
        type: 'line',
        source: 'streets',
        minzoom: STREETS_ZOOM - 1,
        paint: { 'line-color': colours.street, ...growing(1, 6) },
      },
      { id: 'sea', type: 'fill', source: 'sea', paint: { 'fill-color': colours.sea } },
      {
        id: 'roads',
        type: 'line',
        source: 'roads',
        paint: { 'line-color': colours.road, ...growing(3, 10) },
      },
      {
        id: 'towns',
        type: 'symbol',
        source: 'towns',
        layout: {
          'symbol-sort-key': ['get', 'rank'],
          'text-field': ['get', 'name'],
          'text-font': ['Sans Bold'],
          'text-padding': 8,
          'text-size': ['case', ['get', 'isLarge'], 15, 12],
        },
        paint: { 'text-color': colours.name, 'text-halo-color': '#fff', 'text-halo-width': 2 },
      },
    ],
  };
}
