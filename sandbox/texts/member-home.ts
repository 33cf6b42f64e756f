/*
 * Provides the headings of the connected home page and the invitation to a survey, in French and
 * Dutch. Most sections hold just a title, some of them nested under header, so the path to a
 * heading varies: catalogue.title, but categories.header.title. Both top-level keys contain a
 * hyphen and have to be read with brackets.
 */
import { Texts } from '../texts';

/**
 * amount_subtitle starts in lower case because it continues an amount: after 40 €, it reads as '40
 * € économisés dans les boutiques du Club'. The survey's length is fixed in its description, so a
 * seventh question would make that sentence untrue.
 */
export const fr: Texts = {
  'event-survey': {
    cta: 'Donner mon avis',
    description: 'Six questions, deux minutes.',
    link: 'Lire le règlement',
    subtitle: 'Votre avis fait avancer le Club',
    title: 'Dites-nous tout',
  },
  'home-connected': {
    accessType: {
      header: { title: 'Comment voulez-vous en profiter ?' },
      items: { offline: 'Près de chez vous', online: 'En ligne', webshop: 'Dans la boutique' },
    },
    catalogue: { title: 'Tous les partenaires' },
    categories: { header: { title: 'De quoi avez-vous envie ?' } },
    last_offer_seen: { title: 'Vous les avez regardés récemment' },
    savings: {
      amount_subtitle: 'économisés dans les boutiques du Club',
      links: { orders: 'Mes commandes', shop: 'Faire un achat' },
      title: 'Vos économies',
    },
    selection: { title: 'La sélection du mois' },
    similar_partners_and_products: { title: 'Rien que pour vous' },
    storeloc: { title: 'Un bon plan près d’ici ?' },
    tag_section: { title: 'Ce qui compte pour vous' },
  },
};

/**
 * The keys under items are the access kinds offline, online and webshop; they stay the same in
 * both languages, and only the labels change.
 */
export const nl: Texts = {
  'event-survey': {
    cta: 'Geef uw mening',
    description: 'Zes vragen, twee minuten.',
    link: 'Lees het reglement',
    subtitle: 'Uw mening brengt de Club vooruit',
    title: 'Vertel het ons',
  },
  'home-connected': {
    accessType: {
      header: { title: 'Hoe wilt u ervan genieten?' },
      items: { offline: 'Bij u in de buurt', online: 'Online', webshop: 'In de winkel' },
    },
    catalogue: { title: 'Alle partners' },
    categories: { header: { title: 'Waar hebt u zin in?' } },
    last_offer_seen: { title: 'Deze hebt u pas bekeken' },
    savings: {
      amount_subtitle: 'bespaard in de winkels van de Club',
      links: { orders: 'Mijn bestellingen', shop: 'Iets kopen' },
      title: 'Uw besparingen',
    },
    selection: { title: 'De selectie van de maand' },
    similar_partners_and_products: { title: 'Speciaal voor u' },
    storeloc: { title: 'Een voordeel hier vlakbij?' },
    tag_section: { title: 'Wat voor u telt' },
  },
};
