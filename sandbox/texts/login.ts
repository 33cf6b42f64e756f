/*
 * Covers the ways into the club in French and Dutch: logging in, activating a first card, finding
 * its number and renewing a card. The branches follow those situations, not one page, so register
 * and home also appear in forms.ts and home.ts with other keys. Combining the files has to keep
 * both sides of each branch.
 */
import { Texts } from '../texts';

/**
 * The renew_modal states do not have the same shape: soon_expired has a title and a subtitle,
 * while expired and renew_success have a title alone. Code that handles them alike has to allow
 * for an absent subtitle. The card number label contains strong markup, unlike the placeholder
 * beside it.
 */
export const fr: Texts = {
  login: {
    login_subtitle: 'Déjà membre ?',
    login_title: 'Heureux de vous revoir',
    login_identifiant_placeholder: 'Adresse e-mail',
    login_password_placeholder: 'Mot de passe',
    login_forgot_pwd_txt: 'Mot de passe oublié ?',
    login_submit_button: 'Me connecter',
  },
  register: {
    step1: {
      register_step1_subtitle: 'Première visite ?',
      register_step1_title: 'Activez votre carte',
      register_step1_cardnumber_label:
        'Votre courtier vous a remis une carte du club ? <strong>Son numéro suffit</strong> pour commencer.',
      register_step1_cardnumber_placeholder: 'Numéro de carte',
      register_step1_help_text: 'Où trouver ce numéro ?',
      register_step1_next_button: 'Continuer',
    },
  },
  home: { cta: { acces_faq: 'Une question ?' } },
  find_card_number: {
    title: 'Où trouver le numéro de votre carte ?',
    img: 'carte-club',
  },
  card: {
    renew_modal: {
      soon_expired: {
        title: 'Votre carte expire bientôt',
        subtitle:
          'Activez dès maintenant la nouvelle : vos avantages continuent sans interruption.',
      },
      expired: { title: 'Votre carte est arrivée à échéance' },
      renew_success: { title: 'C’est reparti !' },
      cta: { submit: 'Activer ma nouvelle carte', access_site: 'Entrer dans le club' },
    },
  },
};

/**
 * The img value is a bare name without an extension, not a sentence, and it differs by language:
 * 'clubkaart' here, 'carte-club' in French. Rewording it like ordinary text would change which
 * name is looked up.
 */
export const nl: Texts = {
  login: {
    login_subtitle: 'Al lid?',
    login_title: 'Fijn u terug te zien',
    login_identifiant_placeholder: 'E-mailadres',
    login_password_placeholder: 'Wachtwoord',
    login_forgot_pwd_txt: 'Wachtwoord vergeten?',
    login_submit_button: 'Aanmelden',
  },
  register: {
    step1: {
      register_step1_subtitle: 'Eerste bezoek?',
      register_step1_title: 'Activeer uw kaart',
      register_step1_cardnumber_label:
        'Kreeg u van uw makelaar een kaart van de club? <strong>Het nummer volstaat</strong> om te beginnen.',
      register_step1_cardnumber_placeholder: 'Kaartnummer',
      register_step1_help_text: 'Waar vindt u dit nummer?',
      register_step1_next_button: 'Verder',
    },
  },
  home: { cta: { acces_faq: 'Een vraag?' } },
  find_card_number: {
    title: 'Waar vindt u uw kaartnummer?',
    img: 'clubkaart',
  },
  card: {
    renew_modal: {
      soon_expired: {
        title: 'Uw kaart vervalt binnenkort',
        subtitle: 'Activeer nu al de nieuwe: zo lopen uw voordelen gewoon door.',
      },
      expired: { title: 'Uw kaart is vervallen' },
      renew_success: { title: 'U kunt weer verder!' },
      cta: { submit: 'Mijn nieuwe kaart activeren', access_site: 'Naar de club' },
    },
  },
};
