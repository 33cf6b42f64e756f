import {
  VENSA_CATALOGUE_CINEMA,
  VENSA_CATALOGUE_PARC,
  VENSA_CATALOGUE_SKI,
} from '@core/places/ticket-shop/place.model';

/** Catalogues of the ticket shop, in display order */
export const CATALOGUES = [
  {
    code: VENSA_CATALOGUE_SKI,
    name: 'ZELBO.VENSA.terms.catalog_names.ski',
    picture: '/assets/img/ticket_boutique-ski.jpg',
  },
  {
    code: VENSA_CATALOGUE_CINEMA,
    name: 'ZELBO.VENSA.terms.catalog_names.cine',
    picture: '/assets/img/ticket_boutique-cine.jpg',
  },
  {
    code: VENSA_CATALOGUE_PARC,
    name: 'ZELBO.VENSA.terms.catalog_names.parc',
    picture: '/assets/img/ticket_boutique-parc.jpg',
  },
];
