import { documentFrom, pdf } from '../pdf';
import { Route } from '../route';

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
};

/** What the programme publishes to read. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/documents/medias/upload/pdf/:file',
    handle: documentFrom(documents),
  },
];
