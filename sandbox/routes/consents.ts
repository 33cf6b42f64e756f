/*
 * Lists the kinds of cookies a visitor can accept and tells whether a consent given earlier is
 * still valid. Both requests read the same slice of the state: the first hands out `changedAt`
 * with each category, the second compares the visitor's last update with it. Moving `changedAt`
 * forward therefore makes the site ask for consent again.
 */
import { api, refusal } from '../api';
import { field } from '../form';
import { Route } from '../route';
import { Slice } from '../state';

/**
 * Each language holds a pair whose order matters, because the answer below takes the title first
 * and the description second.
 */
interface Category {
  readonly type: string;
  readonly required: boolean;
  readonly fr: readonly [title: string, description: string];
  readonly nl: readonly [title: string, description: string];
}

/** A later `changedAt` invalidates the consents given before. */
export const consents = new Slice(() => ({
  changedAt: '2026-01-05 09:00:00',
  categories: [
    {
      type: 'mtm',
      required: true,
      fr: [
        'Bon fonctionnement du site',
        'Indispensables pour vous connecter, garder votre panier et compter les visites de façon anonyme.',
      ],
      nl: [
        'Goede werking van de site',
        'Nodig om u aan te melden, uw winkelmandje te bewaren en bezoeken anoniem te tellen.',
      ],
    },
    {
      type: 'quvo',
      required: false,
      fr: [
        'Vos avantages sur mesure',
        'Pour vous rappeler les offres déjà vues et vous proposer celles qui vous ressemblent.',
      ],
      nl: [
        'Voordelen op uw maat',
        'Om u aanbiedingen te tonen die u al bekeek, en andere die bij u passen.',
      ],
    },
    {
      type: 'hotjar',
      required: false,
      fr: [
        'Amélioration des pages',
        'Nous aident à voir où une page n’est pas claire, sans vous reconnaître.',
      ],
      nl: [
        'Betere pagina’s',
        'Zo zien we waar een pagina niet duidelijk is, zonder u te herkennen.',
      ],
    },
    {
      type: 'youtube',
      required: false,
      fr: ['Vidéos', 'Pour regarder les vidéos de nos partenaires directement sur le site.'],
      nl: ['Video’s', 'Om video’s van onze partners meteen op de site te bekijken.'],
    },
    {
      type: 'facebook',
      required: false,
      fr: ['Réseaux sociaux', 'Pour mesurer nos annonces sur les réseaux sociaux.'],
      nl: ['Sociale media', 'Om onze advertenties op sociale media te meten.'],
    },
    {
      type: 'google',
      required: false,
      fr: ['Services de Google', 'Pour la recherche d’adresses et les mesures de Google.'],
      nl: ['Diensten van Google', 'Voor het zoeken van adressen en de metingen van Google.'],
    },
  ] as readonly Category[],
}));

/** Answers without an envelope. */
export const routes: Route[] = [
  api('GET', '/:language/:key/cookies/program', ({ programme }, state) => {
    const { categories, changedAt } = consents.of(state);
    return {
      body: categories.map((category, index) => {
        const [title, description] = category[programme.language];
        // Ids come from the position in the list, starting at 1. A category inserted in the middle
        // shifts the ids of those after it, so new ones belong at the end.
        return {
          id: index + 1,
          type: category.type,
          required: category.required,
          cookie_program: [],
          translation: [{ translation: { translations: { title, description } } }],
          authorizations: [{ created_at: changedAt }],
        };
      }),
    };
  }),
  api('POST', '/:language/:key/cookies/program/update', ({ body }, state) => {
    const lastUpdate = field(body, 'lastUpdate');
    // Answers true when the consent is outdated. The two moments are compared as text, which gives
    // the right order only while both are written from year down to second with leading zeros. A
    // consent from the day before gives true; one from exactly `changedAt` gives false.
    return lastUpdate
      ? { body: lastUpdate < consents.of(state).changedAt }
      : refusal(400, 'user.error.missing_parameter');
  }),
];
