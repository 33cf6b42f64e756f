/*
 * Answers three posts in the programme's language and a small bilingual page that links back to
 * the club. Neither reads the sandbox state, so the answers depend on nothing but the address and
 * the programme.
 */
import { api } from '../api';
import { barePage, html } from '../page';
import { Route } from '../route';

/**
 * The name is part of the image address: `table` in French gives `table-fr-small.svg`, so a new
 * post needs an image per language. The position sets the id, here 17900 to 17902, so inserting a
 * post in front renumbers the others.
 */
const posts = [
  {
    name: 'table',
    fr: 'Des frites, des moules, des amis. On se retrouve où ce soir ?',
    nl: 'Frieten, mosselen, vrienden. Waar spreken we af vanavond?',
  },
  {
    name: 'sea',
    fr: 'La mer en hiver, c’est pour vous tout seuls.',
    nl: 'De zee in de winter: die hebt u voor u alleen.',
  },
  {
    name: 'park',
    fr: 'Vus d’en haut, les soucis sont petits.',
    nl: 'Van bovenaf zijn zorgen maar klein.',
  },
];

export const routes: Route[] = [
  // The programme's posts, in the format of the social network.
  api('GET', '/:language/:key/program/instagram/feed', ({ programme: { language } }) => ({
    body: posts.map((post, index) => ({
      id: String(17_900 + index),
      caption: post[language],
      media_type: 'IMAGE',
      media_url: `/sandbox/assets/medias/slides/${post.name}-${language}-small.svg`,
      permalink: `https://social.example/club.odalie/${17_900 + index}`,
    })),
  })),
  {
    // The insurer's site, for programmes whose members sign in there.
    method: 'GET',
    path: '/outside/odalie',
    handle: () =>
      barePage(
        'Odalie',
        html`<main class="card narrow">
          <h1>Odalie</h1>
          <p>Votre espace client. – Uw klantenzone.</p>
          <p><a href="/">Club Odalie</a></p>
        </main>`,
      ),
  },
];
