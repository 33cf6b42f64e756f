/*
 * Plays the map provider: it draws tiles, hands out a style and completes addresses while somebody
 * types. The address search works on the towns of the sandbox's own map and three street names,
 * and ignores case and accents. The style is built once when the module loads, while tiles are
 * drawn for each request.
 */
import { readFile } from 'node:fs/promises';
import { field } from '../form';
import { Route } from '../route';
import { drawTile, mappedTowns, mapStyle, Town } from '../world/map';

/**
 * NFD splits an accented letter into the letter and its accent, and the range then removes the
 * accent: `Liège` becomes `liege`.
 */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replaceAll(/[\u0300-\u036f]/g, '')
    .toLowerCase();

const streets = ['Grand-Place', 'Rue de la Gare', 'Stationsstraat'];

/** Finds towns, and streets in them. */
function find(input: string) {
  const wanted = plain(input);
  // An omitted street leaves an empty place in the id, so the parts after it keep their positions.
  // The match starts at 0 because `find` only compares beginnings.
  const entry = (town: Town, street?: string) => ({
    place_id: [town.lat, town.lon, street ?? '', town.name, town.zipcode].join(),
    structured_formatting: {
      main_text: street ?? town.name,
      main_text_matched_substrings: [{ offset: 0, length: input.length }],
      secondary_text: street ? `${town.name}, Belgique` : 'Belgique',
    },
  });
  // Towns come first, and a matching street is offered in the first three towns. Empty input
  // matches everything, so the cut to five matters most there.
  return [
    ...mappedTowns.filter(({ name }) => plain(name).startsWith(wanted)).map((town) => entry(town)),
    ...streets
      .filter((street) => plain(street).startsWith(wanted))
      .flatMap((street) => mappedTowns.slice(0, 3).map((town) => entry(town, street))),
  ].slice(0, 5);
}

const style = JSON.stringify(mapStyle());

/** The map provider: tiles, style data and the script for address search. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/outside/maps/:style/style.json',
    handle: () => ({
      headers: { 'content-type': 'application/json', 'cache-control': 'max-age=3600' },
      rawBody: style,
    }),
  },
  {
    method: 'GET',
    path: '/outside/maps/:style/:zoom/:column/:row',
    // `parseInt` stops at the first character that is no digit, so a row such as `12.png` gives
    // 12, where `Number` would give NaN.
    handle: ({ params }) => ({
      headers: { 'content-type': 'image/png', 'cache-control': 'max-age=3600' },
      rawBody: drawTile(Number(params['zoom']), Number(params['column']), parseInt(params['row'])),
    }),
  },
  {
    method: 'GET',
    path: '/outside/places.js',
    handle: async () => ({
      headers: { 'content-type': 'text/javascript; charset=utf-8' },
      rawBody: await readFile(new URL('../outside/places.js', import.meta.url)),
    }),
  },
  {
    method: 'GET',
    path: '/outside/places',
    handle: ({ query }) => ({ body: find(field(query, 'input') ?? '') }),
  },
];
