/*
 * Names the ticket shop's catalogues and words its park search and place list, in French and Dutch
 * under identical keys. The uppercase VENSA root is case-sensitive, unlike the lowercase vensa
 * label inside it.
 */
import { Texts } from '../texts';

/**
 * Use nb_result for one park and nb_results for several, followed by for_search: '2 parcs dans la
 * billetterie'.
 */
export const fr: Texts = {
  VENSA: {
    terms: {
      catalog_names: { cine: 'Cinémas', parc: 'Parcs et loisirs', ski: 'Ski' },
      vensa: 'Billetterie',
    },
  },
  place: {
    parklocator: {
      for_search: 'dans la billetterie',
      nb_result: 'parc',
      nb_results: 'parcs',
      placeholder: { search: 'Nom du parc, ou ce qu’on y fait' },
    },
    'parklocator-list': {
      cta: { 'back-to-map': 'Tous nos partenaires sur la carte' },
      titles: { 'new-search': 'Les parcs autour de vous' },
    },
    place_list: {
      empty: 'Aucun lieu ne correspond.',
      show: 'Voir les billets',
      show_offers: 'Découvrir',
    },
  },
};

/**
 * The keys cine, parc and ski are identifiers, so only their values are translated.
 */
export const nl: Texts = {
  VENSA: {
    terms: {
      catalog_names: { cine: 'Bioscopen', parc: 'Parken en vrije tijd', ski: 'Ski' },
      vensa: 'Tickets',
    },
  },
  place: {
    parklocator: {
      for_search: 'in de ticketwinkel',
      nb_result: 'park',
      nb_results: 'parken',
      placeholder: { search: 'Naam van het park, of wat u er doet' },
    },
    'parklocator-list': {
      cta: { 'back-to-map': 'Al onze partners op de kaart' },
      titles: { 'new-search': 'Parken in uw buurt' },
    },
    place_list: {
      empty: 'Geen enkele plaats komt overeen.',
      show: 'Tickets bekijken',
      show_offers: 'Ontdekken',
    },
  },
};
