/*
 * Invites a visitor to sign in, in French and Dutch; txt contains an emphasis tag and needs HTML
 * rendering.
 */
import { Texts } from '../texts';

export const fr: Texts = {
  teaser: {
    modal: {
      txt: 'Vous visitez. Et si vous <em>entriez</em> ?',
      cta: { sso: 'Me connecter avec Odalie' },
    },
  },
};

export const nl: Texts = {
  teaser: {
    modal: {
      txt: 'U kijkt rond. Waarom niet <em>binnenkomen</em>?',
      cta: { sso: 'Aanmelden met Odalie' },
    },
  },
};
