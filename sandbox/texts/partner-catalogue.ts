/*
 * Supplies the French and Dutch wording for browsing partners: the catalogue with its filter
 * panel, the map search, search results and last-minute offers. Both constants use the same nested
 * keys, and a few texts carry a {{name}} slot for a value known only at display time. The slot
 * names are part of the contract with whatever fills them, so they stay identical in both
 * languages and are not translated.
 */
import { Texts } from '../texts';

/**
 * Counts are handled in two ways. appliedCount and resultCount put the number after a colon, so
 * one wording fits any number: 'Partenaires : 1' and 'Partenaires : 12' both read well. The
 * storelocator has separate nb_result and nb_results forms, to be followed by for_search, as in '3
 * partenaires sur ce morceau de carte'.
 */
export const fr: Texts = {
  category: { 'partners-list': { cta: { see_offers: 'Voir les offres' } } },
  partner: {
    catalog: {
      banner: {
        subtitle: 'Choisissez, montrez votre carte ou copiez un code, et économisez.',
        title: 'Tous nos partenaires',
      },
      filter: {
        appliedCount: 'Filtres : {{filterCount}}',
        applyCta: 'Afficher les partenaires',
        backToRootCta: 'Tous les partenaires',
        category: { title: 'Catégories' },
        filters: {
          items: {
            card: 'Avec votre carte',
            offline: 'Sur place',
            online: 'En ligne',
            personalCoupon: 'Avec un bon à votre nom',
            quvoShop: 'Avec un chèque de la boutique',
            webshop: 'Dans notre billetterie',
          },
          title: 'Où en profiter',
        },
        header: 'Affiner',
        noOffer:
          'Aucun partenaire ne correspond à ces choix. Retirez un filtre pour en voir davantage.',
        resetCta: 'Tout effacer',
        resultCount: 'Partenaires : {{resultCount}}',
        tags: { title: 'Nos coups de cœur' },
        title: 'Filtrer',
      },
      title: { category: '{{categoryTitle}}', home: 'Toutes les offres du Club' },
    },
    storelocator: {
      for_search: 'sur ce morceau de carte',
      nb_result: 'partenaire',
      nb_results: 'partenaires',
    },
    'storelocator-list': {
      cta: { 'back-to-map': 'Voir sur la carte' },
      titles: { 'new-search': 'Les partenaires autour de vous' },
    },
  },
  search_result: { title: 'Résultats de votre recherche' },
  selection: { 'offers-last-minute': { title: 'Dernières chances' } },
};

/**
 * title.category holds nothing but its slot, so the heading is exactly the value passed in, and
 * that value must already be in Dutch. The singular and plural of storelocator follow each
 * language's own rule: Dutch says '0 partners', whereas French treats zero as singular. Quoted
 * keys such as 'storelocator-list' contain a hyphen and need bracket access.
 */
export const nl: Texts = {
  category: { 'partners-list': { cta: { see_offers: 'Bekijk de aanbiedingen' } } },
  partner: {
    catalog: {
      banner: {
        subtitle: 'Kies, toon uw kaart of kopieer een code, en betaal minder.',
        title: 'Al onze partners',
      },
      filter: {
        appliedCount: 'Filters: {{filterCount}}',
        applyCta: 'Toon de partners',
        backToRootCta: 'Alle partners',
        category: { title: 'Categorieën' },
        filters: {
          items: {
            card: 'Met uw kaart',
            offline: 'Ter plaatse',
            online: 'Online',
            personalCoupon: 'Met een bon op uw naam',
            quvoShop: 'Met een cheque uit de winkel',
            webshop: 'In onze ticketshop',
          },
          title: 'Waar te gebruiken',
        },
        header: 'Verfijnen',
        noOffer: 'Geen partner past bij deze keuzes. Haal een filter weg om er meer te zien.',
        resetCta: 'Alles wissen',
        resultCount: 'Partners: {{resultCount}}',
        tags: { title: 'Onze voorkeur' },
        title: 'Filteren',
      },
      title: { category: '{{categoryTitle}}', home: 'Alle aanbiedingen van de Club' },
    },
    storelocator: {
      for_search: 'op dit stuk van de kaart',
      nb_result: 'partner',
      nb_results: 'partners',
    },
    'storelocator-list': {
      cta: { 'back-to-map': 'Toon op de kaart' },
      titles: { 'new-search': 'De partners om u heen' },
    },
  },
  search_result: { title: 'Resultaten van uw zoekopdracht' },
  selection: { 'offers-last-minute': { title: 'Laatste kans' } },
};
