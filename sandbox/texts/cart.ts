import { Texts } from '../texts';

/** The carts of both shops, and the way to their payment. */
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
    error: {
      unavailable: 'Nous n’arrivons pas à ouvrir votre panier. Réessayez dans un instant.',
    },
    line: {
      quantity: 'Quantité : {{quantity}}',
      remove: 'Retirer',
      remove_name: 'Retirer du panier : {{name}}',
      value: 'Valeur',
    },
    list: {
      cta: {
        access_quvo_shop: 'Commander',
        access_vensa_shop: 'Payer sur la billetterie',
        shop: 'Aller à la boutique',
      },
      empty: 'Votre panier est vide',
      no_ticket_link:
        'Nous n’arrivons pas à ouvrir la billetterie. Vos billets restent dans le panier.',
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
    error: {
      unavailable: 'We kunnen uw winkelmandje nu niet openen. Probeer het zo dadelijk opnieuw.',
    },
    line: {
      quantity: 'Aantal: {{quantity}}',
      remove: 'Verwijderen',
      remove_name: 'Uit het winkelmandje halen: {{name}}',
      value: 'Waarde',
    },
    list: {
      cta: {
        access_quvo_shop: 'Bestellen',
        access_vensa_shop: 'Betalen bij de ticketshop',
        shop: 'Naar de shop',
      },
      empty: 'Uw winkelmandje is leeg',
      no_ticket_link:
        'We kunnen de ticketshop nu niet openen. Uw tickets blijven in het winkelmandje.',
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
