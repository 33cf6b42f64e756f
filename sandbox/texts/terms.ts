/*
 * Words the page on which a member accepts changed terms, in French and Dutch.
 */
import { Texts } from '../texts';

/**
 * The keys user and poc title two separate sets of terms, the club's and the broker's. The text
 * under none covers the case in which nothing is left to accept.
 */
export const fr: Texts = {
  cgu: {
    accept: {
      title: 'Nos conditions ont changé',
      description: 'Prenez le temps de les lire avant de continuer.',
      user: 'Conditions du Club Odalie',
      poc: 'Conditions de votre courtier',
      cta: 'J’accepte et je continue',
      none: 'Vos conditions sont à jour : vous n’avez rien à accepter.',
      home: 'Aller à l’accueil',
    },
  },
};

export const nl: Texts = {
  cgu: {
    accept: {
      title: 'Onze voorwaarden zijn veranderd',
      description: 'Neem de tijd om ze te lezen voor u verdergaat.',
      user: 'Voorwaarden van Club Odalie',
      poc: 'Voorwaarden van uw makelaar',
      cta: 'Ik ga akkoord',
      none: 'Uw voorwaarden zijn in orde: u hoeft niets te aanvaarden.',
      home: 'Naar de startpagina',
    },
  },
};
