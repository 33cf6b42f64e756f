/*
 * Serves a few PDF documents from memory. The same set is available under two folders, each with
 * its own route and the same kind of handler.
 */
import { documentFrom, pdf } from '../pdf';
import { Route } from '../route';

/**
 * The keys are the file names used in the path, with the language at the end. Each PDF is built
 * once, when the module loads, so a changed text shows only after a restart.
 */
const documents: Record<string, Buffer> = {
  'club-odalie-fr.pdf': pdf('Le Club Odalie', [
    'Basic : des réductions chez plus de 200 partenaires.',
    'Diamond : dès trois assurances, avec des offres réservées.',
    'Votre courtier vous remet votre carte.',
  ]),
  'club-odalie-nl.pdf': pdf('Club Odalie', [
    'Basic: korting bij meer dan 200 partners.',
    'Diamond: vanaf drie verzekeringen, met exclusieve aanbiedingen.',
    'Uw makelaar bezorgt u uw kaart.',
  ]),
  'reglement-enquete-fr.pdf': pdf('Règlement de l’enquête', [
    'Chaque membre participe une fois, sans obligation d’achat.',
    'Les gagnants sont tirés au sort et reçoivent un e-mail.',
  ]),
  'reglement-enquete-nl.pdf': pdf('Reglement van de enquête', [
    'Elk lid doet één keer mee, zonder aankoopverplichting.',
    'De winnaars worden geloot en krijgen een e-mail.',
  ]),
};

/** The programme's documents. */
export const routes: Route[] = [
  ...['pdf', 'download_file'].map((folder): Route => ({
    method: 'GET',
    path: `/documents/medias/upload/${folder}/:file`,
    handle: documentFrom(documents),
  })),
];
