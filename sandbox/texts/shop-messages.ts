import { Texts } from '../texts';

/** What the shops refuse, by the API's message codes. */
export const fr: Texts = {
  shop: {
    error: {
      incomplete_pack: 'Ce produit se vend par lots complets. Choisissez un autre nombre.',
      invalid_amount: 'Ce montant n’est pas proposé.',
      max_product_per_command_reached: 'Une commande ne peut pas en contenir autant.',
      min_product_per_command_not_reached: 'Ce produit se vend à partir d’un plus grand nombre.',
      not_enough_left: 'Il n’en reste pas autant.',
      offer_expired: 'Cette offre n’est plus valable. Choisissez-en une autre.',
      other_days_in_cart:
        'Votre panier contient déjà ce billet pour d’autres jours. Commandez-le d’abord, ou retirez-le.',
      unknown_product: 'Ce produit n’existe plus.',
    },
  },
  vensa: {
    cart: {
      article_expired: 'Ce billet n’est plus en vente pour ces jours.',
      max_quantity_reached: 'Votre panier ne peut pas contenir autant de ces billets.',
      other_days_in_cart: 'Votre panier contient déjà ce billet pour d’autres jours.',
      unknown_article: 'Ce billet n’existe plus.',
    },
    error: { unknown_place: 'Ce lieu n’existe plus.' },
  },
};

export const nl: Texts = {
  shop: {
    error: {
      incomplete_pack: 'Dit product wordt per volledig pak verkocht. Kies een ander aantal.',
      invalid_amount: 'Dit bedrag wordt niet aangeboden.',
      max_product_per_command_reached: 'Eén bestelling kan er niet zoveel bevatten.',
      min_product_per_command_not_reached:
        'Dit product wordt pas vanaf een groter aantal verkocht.',
      not_enough_left: 'Er zijn er niet zoveel meer.',
      offer_expired: 'Deze aanbieding is niet meer geldig. Kies een andere.',
      other_days_in_cart:
        'In uw winkelmandje zit dit ticket al voor andere dagen. Bestel het eerst, of haal het eruit.',
      unknown_product: 'Dit product bestaat niet meer.',
    },
  },
  vensa: {
    cart: {
      article_expired: 'Dit ticket wordt niet meer verkocht voor deze dagen.',
      max_quantity_reached: 'Uw winkelmandje kan niet zoveel van deze tickets bevatten.',
      other_days_in_cart: 'In uw winkelmandje zit dit ticket al voor andere dagen.',
      unknown_article: 'Dit ticket bestaat niet meer.',
    },
    error: { unknown_place: 'Deze plaats bestaat niet meer.' },
  },
};
