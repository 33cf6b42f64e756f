/*
 * Gives French and Dutch sentences for general failures: a failed request, a cart that opens too
 * slowly and a project that cannot be found.
 */
import { Texts } from '../texts';

/** Keys without the prefix "ZELBO.". */
export const fr: Texts = {
  app: {
    error: {
      ws_unknown:
        'Cela n’a pas fonctionné. Vérifiez votre connexion, ou réessayez dans un instant.',
    },
  },
  cart: {
    service: {
      error: { timeout: 'Votre panier met trop de temps à s’ouvrir. Réessayez dans un instant.' },
    },
  },
  csr: { error: { unknown: 'Ce projet est terminé, ou n’existe pas.' } },
  error: {
    api: {
      general: 'Cela n’a pas fonctionné. Vérifiez votre connexion, ou réessayez dans un instant.',
    },
  },
};

/**
 * As in French, app.error.ws_unknown and error.api.general carry the same sentence under two
 * paths; change both together, or one failure will be worded in two ways.
 */
export const nl: Texts = {
  app: {
    error: {
      ws_unknown: 'Dat is niet gelukt. Controleer uw verbinding of probeer het zo meteen opnieuw.',
    },
  },
  cart: {
    service: {
      error: { timeout: 'Uw winkelmandje opent te traag. Probeer het zo meteen opnieuw.' },
    },
  },
  csr: { error: { unknown: 'Dit project is afgelopen of bestaat niet.' } },
  error: {
    api: {
      general: 'Dat is niet gelukt. Controleer uw verbinding of probeer het zo meteen opnieuw.',
    },
  },
};
