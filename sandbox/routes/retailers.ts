/*
 * Serves retailer PDFs from memory and one bilingual page for visitors. The papers are built once,
 * when the module loads, and documentFrom is handed the whole map to answer requests with. The
 * shop's product record links to these files, and its families with dynamic prices link to the
 * page.
 */
import { barePage, html } from '../page';
import { documentFrom, pdf } from '../pdf';
import { Route } from '../route';
import { retailers } from '../world/retailers';

/**
 * Four papers for each retailer, keyed by file name: a retailer with code `abc` gets `abc-fr.pdf`,
 * `abc-nl.pdf`, `abc-service-fr.pdf` and `abc-service-nl.pdf`. The product page in shop.ts builds
 * its links from the same pattern, so a change of name here must be made there too.
 */
const papers = Object.fromEntries(
  Object.values(retailers).flatMap(({ code, title }) => [
    [
      `${code}-fr.pdf`,
      pdf(`Conditions de vente de ${title}`, [
        'Un code envoyé par e-mail ne peut être ni échangé, ni remboursé.',
        'Un article livré peut être renvoyé dans les 14 jours.',
      ]),
    ],
    [
      `${code}-nl.pdf`,
      pdf(`Verkoopsvoorwaarden van ${title}`, [
        'Een code per e-mail kan niet worden omgeruild of terugbetaald.',
        'Een geleverd artikel kan binnen 14 dagen worden teruggestuurd.',
      ]),
    ],
    [
      `${code}-service-fr.pdf`,
      pdf(`${title} : service après-vente`, ['Lundi à vendredi, 9-17 h.']),
    ],
    [
      `${code}-service-nl.pdf`,
      pdf(`${title}: dienst na verkoop`, ['Maandag tot vrijdag, 9-17 u.']),
    ],
  ]),
);

/** Documents of the retailers. */
export const routes: Route[] = [
  { method: 'GET', path: '/documents/retailers/:file', handle: documentFrom(papers) },
  {
    method: 'GET',
    path: '/outside/before-your-visit',
    handle: () =>
      barePage(
        'Info',
        html`<h1>Avant votre visite – Voor uw bezoek</h1>
          <p class="card">
            Les caisses ouvrent à 10 h. Les chiens restent à l’entrée.<br />
            De kassa’s openen om 10 uur. Honden blijven aan de ingang.
          </p>`,
      ),
  },
];
