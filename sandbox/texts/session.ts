/*
 * Gives the French and Dutch messages shown when signing in through Odalie, an invitation or a
 * newsletter link does not work. Each message sits under its own root, with the same keys in both
 * constants.
 */
import { Texts } from '../texts';

/**
 * connection_failed suggests retrying in a moment, open_circuit_breaker in a few minutes; the
 * longer wait suits an interrupted connection.
 */
export const fr: Texts = {
  home: {
    sso: {
      error: {
        connection_failed: 'La connexion avec Odalie n’a pas abouti. Réessayez dans un instant.',
        open_circuit_breaker:
          'La connexion avec Odalie est interrompue. Réessayez dans quelques minutes.',
        registration_closed: 'Le Club n’accueille plus de nouveaux membres pour l’instant.',
      },
    },
  },
  teaser: { error: { token: 'Cette invitation ne fonctionne plus.' } },
  user: {
    error: {
      newsletter_link_expired:
        'Ce lien ne fonctionne plus. Connectez-vous pour retrouver votre Club.',
    },
  },
};

/**
 * newsletter_link_expired points to signing in, so it needs a login within reach.
 */
export const nl: Texts = {
  home: {
    sso: {
      error: {
        connection_failed:
          'De verbinding met Odalie is niet gelukt. Probeer het zo meteen opnieuw.',
        open_circuit_breaker:
          'De verbinding met Odalie is onderbroken. Probeer het over enkele minuten opnieuw.',
        registration_closed: 'De Club neemt op dit moment geen nieuwe leden meer aan.',
      },
    },
  },
  teaser: { error: { token: 'Deze uitnodiging werkt niet meer.' } },
  user: {
    error: {
      newsletter_link_expired: 'Deze link werkt niet meer. Meld u aan om uw Club terug te vinden.',
    },
  },
};
