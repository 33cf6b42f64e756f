/*
 * Serves the texts, PDF documents and SVG pictures of the site. Documents are built once, when the
 * module loads, and stay in memory. Pictures go through `picture`, which checks the names and then
 * either draws the file or reads it from the media folder. Files that cannot be found or read end
 * in a 404.
 */
import { readFile } from 'node:fs/promises';
import { partnerPicture, tagPicture } from '../partner-pictures';
import { documentFrom, pdf } from '../pdf';
import { programmeOf } from '../programmes';
import { Reply, Route } from '../route';
import { catalogue } from '../texts';

/**
 * The keys are the file names that `:file` has to match exactly, capitals included.
 */
const documents: Record<string, Buffer> = {
  'charte_fr.pdf': pdf('La charte du Club Odalie', [
    'Nous négocions pour vous, et nous vérifions chaque offre.',
    'Vos données restent chez Odalie et chez votre courtier.',
    'Une question reçoit une réponse dans les deux jours ouvrables.',
  ]),
  'charte_nl.pdf': pdf('Het charter van Club Odalie', [
    'Wij onderhandelen voor u en kijken elke aanbieding na.',
    'Uw gegevens blijven bij Odalie en bij uw makelaar.',
    'Op elke vraag komt binnen twee werkdagen een antwoord.',
  ]),
  'membre-fr.pdf': pdf('Conditions du Club Odalie', [
    'Les avantages sont réservés au titulaire de la carte et à son foyer.',
    'Un avantage ne se revend pas.',
  ]),
  'membre-nl.pdf': pdf('Voorwaarden van Club Odalie', [
    'De voordelen zijn voor de houder van de kaart en zijn gezin.',
    'Een voordeel mag niet worden doorverkocht.',
  ]),
  'courtier-fr.pdf': pdf('Conditions de votre courtier', [
    'Votre courtier sait que vous êtes membre du Club, et rien de plus.',
  ]),
  'courtier-nl.pdf': pdf('Voorwaarden van uw makelaar', [
    'Uw makelaar weet dat u lid bent van de Club, en niets meer.',
  ]),
};

/** Folders whose pictures are drawn on request. */
const drawings = new Map([
  ['partners', partnerPicture],
  ['tags', tagPicture],
]);

/** The assets server: texts of each programme and language, pictures, documents. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/assets/medias/lang/:key/:file',
    handle: ({ params }, state) => {
      // The language comes from the file name and the key only has to belong to some programme, so
      // the French key with `nl.json` gives Dutch texts. Any other file name leaves `language`
      // undefined and ends in a 404.
      const language = /^(fr|nl)\.json$/.exec(params['file'])?.[1] as 'fr' | 'nl' | undefined;
      return language && programmeOf(params['key'])
        ? { body: catalogue(language, state) }
        : { status: 404 };
    },
  },
  {
    method: 'GET',
    path: '/assets/medias/documents/:file',
    handle: documentFrom(documents),
  },
  {
    // The real server has a folder per programme. Both demo programmes share one.
    method: 'GET',
    path: '/assets/medias/programs/files/:id/:file',
    handle: ({ params }) => picture('programme', params['file']),
  },
  {
    method: 'GET',
    path: '/assets/medias/:folder/:file',
    // Also fits `/assets/medias/documents/…`, but `picture` accepts only `.svg` names and would
    // answer 404 for a PDF. The documents therefore need their own route.
    handle: ({ params }) => picture(params['folder'], params['file']),
  },
];

async function picture(folder: string, file: string): Promise<Reply> {
  // Plain names rule out path traversal.
  const name = /^([\w-]+)\.svg$/.exec(file)?.[1];
  // `[\w-]` allows neither dots nor slashes, so folder and file each stay a single path segment.
  if (!/^[\w-]+$/.test(folder) || !name) {
    return { status: 404 };
  }
  const drawn = drawings.get(folder);
  // A drawn folder is never looked up on disk, and its function gets the name without `.svg`. For
  // other folders a failed read becomes undefined, so that it leads to the 404 below instead of a
  // rejected promise.
  const content = drawn
    ? drawn(name)
    : await readFile(new URL(`../medias/${folder}/${file}`, import.meta.url)).catch(
        () => undefined,
      );
  return content
    ? {
        headers: { 'content-type': 'image/svg+xml', 'cache-control': 'no-cache' },
        rawBody: content,
      }
    : { status: 404 };
}
