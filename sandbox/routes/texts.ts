/*
 * Serves the text catalogue of a language as JSON, read through `readCatalogues` at each request.
 */
import { programmeOf } from '../programmes';
import { Route } from '../route';
import { readCatalogues } from '../texts';

/** The assets server keeps one catalogue a programme and language. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/assets/medias/lang/:key/:file',
    handle: async ({ params }) => {
      // Only `fr.json` and `nl.json` match. The key must belong to a programme, but the language
      // alone selects the catalogue.
      const language = /^(fr|nl)\.json$/.exec(params['file'])?.[1] as 'fr' | 'nl' | undefined;
      if (!language || !programmeOf(params['key'])) {
        return { status: 404 };
      }
      return { body: (await readCatalogues())[language] };
    },
  },
];
