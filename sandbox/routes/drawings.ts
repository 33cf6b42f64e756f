/*
 * Draws an SVG picture from the name in the path, and answers 404 when no such drawing exists.
 */
import { Route } from '../route';
import { draw, isDrawing } from '../world/drawing';

/** Pictures drawn on request. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/assets/drawings/:file',
    handle: ({ params }) => {
      // "garden-07.svg" gives the name "garden" and the number 7; more than two digits do not
      // match.
      const [, name = '', light] = /^([a-z]+)-(\d{1,2})\.svg$/.exec(params['file']) ?? [];
      return isDrawing(name)
        ? {
            headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' },
            rawBody: draw(name, Number(light)),
          }
        : { status: 404 };
    },
  },
];
