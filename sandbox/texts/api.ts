/*
 * Gives the API's message codes a wording that people can read, in French and in Dutch. The dots
 * of a code become levels, so `recaptcha.error.invalid` is found under `recaptcha`, then `error`,
 * then `invalid`; `success` and `bad_configuration` have no dot and stand at the top. The patterns
 * in `texts.spec.ts` recognise codes of lower-case letters and underscores, so a code with a digit
 * or a hyphen would escape those checks. `category` and `user` also have branches in `account.ts`
 * with other texts, which means that the trees can only be joined level by level.
 */
import { Texts } from '../texts';

/** Texts for the API's message codes. */
export const fr: Texts = {
  success: 'C’est fait.',
  bad_configuration: 'La connexion avec Odalie n’est pas disponible pour l’instant.',
  category: { error: { unknown: 'Cette catégorie n’existe plus.' } },
  cardless_register: { invalid_token: 'Ce lien ne fonctionne plus. Demandez-en un nouveau.' },
  cgu: {
    accepted: { success: 'Merci, vos conditions sont à jour.' },
    error: { unknown: 'Ces conditions n’existent plus.' },
  },
  contact: {
    reason: {
      account: 'Mon compte',
      card: 'Ma carte',
      offer: 'Une offre',
      order: 'Une commande',
      other: 'Autre chose',
    },
  },
  event_selection: { error: { unknown: 'Cette sélection n’existe plus.' } },
  offer: {
    error: {
      no_code_left: 'Tous les codes de cette offre ont été distribués.',
      unknown: 'Cette offre n’existe plus.',
      unknown_coupon: 'Ce bon n’existe plus.',
    },
  },
  page: { error: { unknown: 'Cette page n’existe plus.' } },
  partner: { error: { unknown: 'Ce partenaire ne fait plus partie du Club.' } },
  partners_list: { error: { unknown: 'Cette liste n’existe plus.' } },
  search: {
    error: {
      missing_keywords: 'Tapez un mot à chercher.',
      not_found: 'Nous n’avons trouvé aucun partenaire.',
      unknown_keyword: 'Cette suggestion n’existe plus.',
    },
    success: { found: 'Voici ce que nous avons trouvé.' },
  },
  error: {
    invalid_api_key: 'Ce programme n’existe pas.',
    invalid_body: 'Cette demande est illisible.',
    invalid_create_token: 'Ce numéro de carte doit être vérifié à nouveau.',
    unknown_language: 'Le programme parle français et néerlandais.',
  },
  recaptcha: {
    error: { invalid: 'Nous n’avons pas pu vérifier que vous êtes humain. Réessayez.' },
  },
  user: {
    error: {
      account_awaiting_confirmation:
        'Confirmez d’abord votre adresse e-mail : le lien se trouve dans notre message.',
      card_expired: 'Votre carte est arrivée à échéance.',
      invalid_credentials: 'L’adresse e-mail ou le mot de passe n’est pas correct.',
      invalid_program: 'Vous n’avez plus accès à ce programme. Votre courtier peut vous aider.',
      link_expired: 'Ce lien ne fonctionne plus. Demandez-en un nouveau.',
      missing_parameter: 'Il manque une information.',
    },
    rewardpoints: {
      burn: {
        not_enought_points: 'Vous n’avez pas assez de points.',
        provider_error: 'Le compteur de points ne répond pas. Réessayez dans un instant.',
      },
    },
  },
  card: {
    error: {
      already_registered: 'Cette carte est déjà activée. Connectez-vous avec votre adresse e-mail.',
      expired: 'Cette carte est arrivée à échéance. Votre courtier vous en donnera une nouvelle.',
      unknown: 'Nous ne connaissons pas ce numéro de carte. Vérifiez les 16 chiffres.',
    },
    success: { renewed: 'Votre nouvelle carte est active. Bonne continuation au Club Odalie !' },
  },
};

/**
 * The names are the same as in `fr`, because a code does not depend on the language; only the
 * wording differs. The last part of a code says little without its branch: `card.error.unknown` is
 * about a card number that was not recognised, `offer.error.unknown` about an offer that is gone.
 * `user.error.card_expired` merely states the expiry, while `card.error.expired` also says who
 * provides a new card. Some sentences repeat facts that are settled elsewhere, such as the 16
 * digits of a card number or the two languages of the programme, and become wrong in both trees if
 * those facts change.
 */
export const nl: Texts = {
  success: 'Dat is gelukt.',
  bad_configuration: 'De verbinding met Odalie is nu niet beschikbaar.',
  category: { error: { unknown: 'Deze categorie bestaat niet meer.' } },
  cardless_register: { invalid_token: 'Deze link werkt niet meer. Vraag een nieuwe aan.' },
  cgu: {
    accepted: { success: 'Bedankt, uw voorwaarden zijn bijgewerkt.' },
    error: { unknown: 'Deze voorwaarden bestaan niet meer.' },
  },
  contact: {
    reason: {
      account: 'Mijn account',
      card: 'Mijn kaart',
      offer: 'Een aanbieding',
      order: 'Een bestelling',
      other: 'Iets anders',
    },
  },
  event_selection: { error: { unknown: 'Deze selectie bestaat niet meer.' } },
  offer: {
    error: {
      no_code_left: 'Alle codes van deze aanbieding zijn uitgedeeld.',
      unknown: 'Deze aanbieding bestaat niet meer.',
      unknown_coupon: 'Deze bon bestaat niet meer.',
    },
  },
  page: { error: { unknown: 'Deze pagina bestaat niet meer.' } },
  partner: { error: { unknown: 'Deze partner is niet langer bij de Club.' } },
  partners_list: { error: { unknown: 'Deze lijst bestaat niet meer.' } },
  search: {
    error: {
      missing_keywords: 'Typ een woord om te zoeken.',
      not_found: 'We hebben geen partner gevonden.',
      unknown_keyword: 'Deze suggestie bestaat niet meer.',
    },
    success: { found: 'Dit hebben we gevonden.' },
  },
  error: {
    invalid_api_key: 'Dit programma bestaat niet.',
    invalid_body: 'Deze aanvraag is onleesbaar.',
    invalid_create_token: 'Dit kaartnummer moet opnieuw gecontroleerd worden.',
    unknown_language: 'Het programma spreekt Frans en Nederlands.',
  },
  recaptcha: {
    error: { invalid: 'We konden niet nagaan of u een mens bent. Probeer opnieuw.' },
  },
  user: {
    error: {
      account_awaiting_confirmation: 'Bevestig eerst uw e-mailadres: de link staat in ons bericht.',
      card_expired: 'Uw kaart is vervallen.',
      invalid_credentials: 'Het e-mailadres of het wachtwoord klopt niet.',
      invalid_program: 'U hebt geen toegang meer tot dit programma. Uw makelaar helpt u verder.',
      link_expired: 'Deze link werkt niet meer. Vraag een nieuwe aan.',
      missing_parameter: 'Er ontbreekt een gegeven.',
    },
    rewardpoints: {
      burn: {
        not_enought_points: 'U hebt niet genoeg punten.',
        provider_error: 'De puntenteller antwoordt niet. Probeer het zo meteen opnieuw.',
      },
    },
  },
  card: {
    error: {
      already_registered: 'Deze kaart is al geactiveerd. Meld u aan met uw e-mailadres.',
      expired: 'Deze kaart is vervallen. Uw makelaar bezorgt u een nieuwe.',
      unknown: 'We kennen dit kaartnummer niet. Controleer de 16 cijfers.',
    },
    success: { renewed: 'Uw nieuwe kaart is actief. Veel plezier met Club Odalie!' },
  },
};
