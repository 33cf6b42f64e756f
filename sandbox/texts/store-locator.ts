/*
 * Labels the map of partners in French and Dutch: the buttons, the category filter and the notice
 * for a visitor whose position is unknown. The sentences have no placeholders or tags, so they can
 * be shown as they are.
 */
import { Texts } from '../texts';

export const fr: Texts = {
  partner: {
    storelocator: {
      cta: {
        blockedGeolocationConfirm: 'J’ai compris',
        geolocation: 'Autour de moi',
        refresh: 'Chercher ici',
        showListOffers: 'Voir en liste',
        showPartner: 'Voir le partenaire',
      },
      defaultLocation: {
        description:
          'Nous ne savons pas où vous êtes. Cherchez une adresse, ou autorisez votre navigateur à donner votre position.',
        title: 'Votre position n’est pas connue',
      },
      filters: { cta: { showFilters: 'Catégories' } },
    },
  },
};

/**
 * The defaultLocation text offers two ways on, searching for an address or allowing the browser to
 * share the position; keep both when rewording.
 */
export const nl: Texts = {
  partner: {
    storelocator: {
      cta: {
        blockedGeolocationConfirm: 'Begrepen',
        geolocation: 'Om mij heen',
        refresh: 'Hier zoeken',
        showListOffers: 'Toon als lijst',
        showPartner: 'Naar de partner',
      },
      defaultLocation: {
        description:
          'We weten niet waar u bent. Zoek een adres, of laat uw browser uw locatie doorgeven.',
        title: 'Uw locatie is niet bekend',
      },
      filters: { cta: { showFilters: 'Categorieën' } },
    },
  },
};
