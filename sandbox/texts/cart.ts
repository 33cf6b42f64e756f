import { Texts } from '../texts';

/** The carts of both shops. */
export const fr: Texts = {
  cart: {
    error: {
      unavailable: 'Nous n’arrivons pas à ouvrir votre panier. Réessayez dans un instant.',
    },
  },
};

export const nl: Texts = {
  cart: {
    error: {
      unavailable: 'We kunnen uw winkelmandje nu niet openen. Probeer het zo dadelijk opnieuw.',
    },
  },
};
