/**
 * Presents the club to visitors who still have to log in, in French and Dutch, with the login
 * prompts and two connection errors. The pitch in home_teaser_txt is repeated word for word in
 * alternative.description, so a new wording has to go into both. home_title contains emphasis
 * markup and needs HTML rendering. login.ts adds acces_faq under the same home.cta, which a
 * shallow merge would overwrite.
 */
export const fr = {
  home: {
    home_title: 'Toute la Belgique <em>vous fait un prix</em>',
    home_teaser_txt:
      'Restos, sorties, mode, vacances : des centaines d’enseignes réservent leurs meilleures offres aux clients d’Odalie.',
    cta: { login: 'Me connecter' },
    bloc_connect: {
      title: 'Votre accès passe par Odalie',
      texte: 'Connectez-vous à votre espace client : le Club vous y attend.',
    },
    alternative: {
      cta: 'Ouvrir mon espace client',
      description:
        'Restos, sorties, mode, vacances : des centaines d’enseignes réservent leurs meilleures offres aux clients d’Odalie.',
    },
    sso: {
      error: {
        authorization: 'La connexion n’a pas abouti. Réessayez dans un instant.',
        bad_configuration: 'La connexion avec Odalie n’est pas disponible pour l’instant.',
      },
    },
  },
};

/**
 * The two sso errors give different advice: authorization asks the visitor to try again shortly,
 * while bad_configuration only says the connection is unavailable, with no promise that a retry
 * helps.
 */
export const nl = {
  home: {
    home_title: 'Heel België <em>geeft u korting</em>',
    home_teaser_txt:
      'Restaurants, uitstappen, mode, vakantie: honderden zaken houden hun beste aanbiedingen vrij voor klanten van Odalie.',
    cta: { login: 'Aanmelden' },
    bloc_connect: {
      title: 'U komt binnen via Odalie',
      texte: 'Meld u aan in uw klantenzone: daar wacht de Club op u.',
    },
    alternative: {
      cta: 'Naar mijn klantenzone',
      description:
        'Restaurants, uitstappen, mode, vakantie: honderden zaken houden hun beste aanbiedingen vrij voor klanten van Odalie.',
    },
    sso: {
      error: {
        authorization: 'Het aanmelden is niet gelukt. Probeer het zo meteen opnieuw.',
        bad_configuration: 'De verbinding met Odalie is nu niet beschikbaar.',
      },
    },
  },
};
