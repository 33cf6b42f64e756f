import { towns } from './branches';

/** Where one is: degrees north and east. */
export interface Town {
  readonly name: string;
  readonly zipcode: string;
  readonly lat: number;
  readonly lon: number;
  readonly isLarge: boolean;
}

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

export const mappedTowns: readonly Town[] = [
  ...cities.map((line) => town(line, true)),
  ...towns.map((line) => town(line, false)),
];

const SIDE = 256;
const SEA = [
  [53.6, 1.2],
  [50.95, 1.85],
  [51.09, 2.54],
  [51.25, 2.93],
  [51.37, 3.37],
  [51.62, 3.68],
  [52.1, 4.25],
  [52.9, 4.6],
];

/** A square of the map: its towns, the roads between them, and streets where one stands close. */
export function drawTile(zoom: number, column: number, row: number): string {
  const across = SIDE * 2 ** zoom;
  const at = ({ lat, lon }: Pick<Town, 'lat' | 'lon'>): readonly [number, number] => {
    const north = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360));
    return [
      Math.round(((lon + 180) / 360) * across - column * SIDE),
      Math.round((0.5 - north / (2 * Math.PI)) * across - row * SIDE),
    ];
  };
  const isNear = ([x, y]: readonly [number, number]) =>
    x > -SIDE && y > -SIDE && x < 2 * SIDE && y < 2 * SIDE;

  const sea = SEA.map(([lat, lon]) => at({ lat, lon }).join(' ')).join('L');
  const large = mappedTowns.filter(({ isLarge }) => isLarge);
  const roads = large.flatMap((from, index) =>
    large
      .slice(index + 1)
      .filter((to) => Math.hypot(from.lat - to.lat, (from.lon - to.lon) / 1.6) < 0.42)
      .map((to) => `M${at(from).join(' ')}L${at(to).join(' ')}`),
  );
  const signs = mappedTowns
    // From far away there is room for a few names alone.
    .slice(0, zoom > 8 ? undefined : zoom > 7 ? large.length : 5)
    .map((one) => ({ ...one, place: at(one) }))
    .filter(({ place }) => isNear(place))
    .map(({ name, isLarge, place: [x, y] }) => {
      const size = isLarge ? 15 : 12;
      return `<circle cx="${x}" cy="${y}" r="3"/><text x="${x + 7}" y="${y + 4}" font-size="${size}">${name}</text>`;
    });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}" viewBox="0 0 ${SIDE} ${SIDE}"><path fill="#f3efe4" d="M0 0h${SIDE}v${SIDE}H0z"/>${zoom > 11 ? streets(column, row) : ''}<path fill="#b9d8e4" d="M${sea}z"/><path d="${roads.join('')}" fill="none" stroke="#f0c36a" stroke-width="${zoom > 11 ? 10 : 3}"/><g fill="#17302b" font-family="sans-serif" font-weight="600" paint-order="stroke" stroke="#fff" stroke-width="3">${signs.join('')}</g></svg>`;
}

/** The same ones each time; those that run out of the square go on in the next. */
function streets(column: number, row: number): string {
  const lines = [40, 104, 190].map((step, index) => {
    const across = step + ((row * 7 + index * 5) % 23);
    const down = step + ((column * 11 + index * 3) % 23);
    return `M0 ${across}h${SIDE}M${down} 0v${SIDE}`;
  });
  const hasPark = (column * 5 + row * 3) % 7 === 0;
  const park = hasPark ? '<path fill="#cfe5c9" d="M48 118h56v66H48z"/>' : '';
  return `${park}<path d="${lines.join('')}" stroke="#fff" stroke-width="5"/>`;
}
