/*
 * Words the list of carts, the cart itself and the names of the order steps, in French and Dutch
 * trees with the same paths. `checkout.ts` adds other texts below the same `cart` branch, so
 * neither tree may simply replace the other.
 */
import { Texts } from '../texts';

/**
 * Double braces mark values to fill in: a `totalQuantity` of 3 gives "Mon panier (3)". The
 * stepper's names are in alphabetical order, not in the order of the steps.
 */
export const fr: Texts = {
  cart: {
    delivery: { title: 'Ma commande' },
    detail: {
      cart_details: {
        createdAt: 'Commencé le {{creationDate}}',
        title: 'Mon panier ({{totalQuantity}})',
      },
      cta: { next: 'Continuer' },
      summary: { title: 'Récapitulatif', total: 'Total' },
      total_discount: 'Vous économisez',
    },
    list: {
      cta: {
        access_quvo_shop: 'Commander',
        access_vensa_shop: 'Payer sur la billetterie',
      },
      subtitle_quvo_shop: 'La boutique',
      subtitle_vensa_shop: 'La billetterie',
      title: 'Mes paniers',
    },
    stepper: {
      delivery: 'Livraison',
      detail: 'Panier',
      payment: 'Paiement',
      personalization: 'Billets',
      summary: 'Vérification',
    },
  },
};

/**
 * The values keep their names in Dutch; a translated `creationDate` would no longer match the one
 * in French.
 */
export const nl: Texts = {
  cart: {
    delivery: { title: 'Mijn bestelling' },
    detail: {
      cart_details: {
        createdAt: 'Begonnen op {{creationDate}}',
        title: 'Mijn winkelmandje ({{totalQuantity}})',
      },
      cta: { next: 'Verder' },
      summary: { title: 'Overzicht', total: 'Totaal' },
      total_discount: 'U bespaart',
    },
    list: {
      cta: {
        access_quvo_shop: 'Bestellen',
        access_vensa_shop: 'Betalen bij de ticketshop',
      },
      subtitle_quvo_shop: 'De shop',
      subtitle_vensa_shop: 'De ticketshop',
      title: 'Mijn winkelmandjes',
    },
    stepper: {
      delivery: 'Levering',
      detail: 'Winkelmandje',
      payment: 'Betaling',
      personalization: 'Tickets',
      summary: 'Controle',
    },
  },
};
