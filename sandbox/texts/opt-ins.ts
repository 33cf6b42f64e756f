/*
 * Gathers the ways to ask for e-mail consent in French and Dutch: a banner, a list of choices, a
 * toast and a dialog, plus a general yes and no. All but the last sit under opt-in, a key that
 * header.ts and opt-in-modal.ts fill too, so the files have to be merged at depth. Twice a month
 * is promised in several of these sentences and again in header.ts, so a new rhythm means changing
 * each one.
 */
import { Texts } from '../texts';

/**
 * The success messages come in two kinds. subscribeSuccess and unsubscribeSuccess say 'la',
 * meaning the newsletter, so they fit that choice alone; the dynamic ones speak of an agreement or
 * a refusal and suit other subjects.
 */
export const fr: Texts = {
  'opt-in': {
    banner: {
      label: 'Recevoir les nouveaux avantages du club par e-mail',
      email: { placeholder: 'nom@exemple.be' },
      cta: 'Je m’abonne',
    },
    list: {
      optInNewsletterLabel: 'Je reçois la newsletter du club, deux fois par mois.',
      optInNewsletterChoices: { yes: 'Oui', no: 'Non' },
      subscribeSuccess: 'C’est noté : vous la recevrez.',
      unsubscribeSuccess: 'C’est noté : vous ne la recevrez plus.',
      dynamic_opt_in_subscribe_success: 'Votre accord est enregistré.',
      dynamic_opt_in_unsubscribe_success: 'Votre refus est enregistré.',
    },
    toast: {
      title: 'Un avantage de plus, ça vous dit ?',
      description: 'Les nouveautés du club, deux fois par mois dans votre boîte mail.',
      optInToastChoices: { yes: 'Oui, volontiers', no: 'Non merci' },
    },
    modal: {
      title: 'Les bonnes affaires, sans les chercher ?',
      text: 'Recevez les nouveaux avantages du club par e-mail, avant qu’ils ne partent. Deux fois par mois, jamais plus, et vous arrêtez quand vous voulez.',
      email: {
        placeholder: 'nom@exemple.be',
      },
      cta: 'Oui, tenez-moi au courant',
      decline: 'Non merci, je choisis moi-même',
    },
  },
  words: { yes: 'Oui', no: 'Non' },
};

/**
 * Each choice pair uses the keys yes and no, but the labels differ with the place: the list says
 * 'Ja', the toast 'Ja, graag'. An answer should therefore be recognised by its key, not by its
 * label.
 */
export const nl: Texts = {
  'opt-in': {
    banner: {
      label: 'De nieuwe voordelen van de club per e-mail ontvangen',
      email: { placeholder: 'naam@voorbeeld.be' },
      cta: 'Ik schrijf me in',
    },
    list: {
      optInNewsletterLabel: 'Ik ontvang de nieuwsbrief van de club, twee keer per maand.',
      optInNewsletterChoices: { yes: 'Ja', no: 'Nee' },
      subscribeSuccess: 'Genoteerd: u ontvangt hem voortaan.',
      unsubscribeSuccess: 'Genoteerd: u ontvangt hem niet meer.',
      dynamic_opt_in_subscribe_success: 'Uw toestemming is opgeslagen.',
      dynamic_opt_in_unsubscribe_success: 'Uw weigering is opgeslagen.',
    },
    toast: {
      title: 'Zin in een voordeel meer?',
      description: 'Het nieuws van de club, twee keer per maand in uw mailbox.',
      optInToastChoices: { yes: 'Ja, graag', no: 'Nee, bedankt' },
    },
    modal: {
      title: 'Mooie voordelen, zonder te zoeken?',
      text: 'Ontvang de nieuwe voordelen van de club per e-mail, voor ze op zijn. Twee keer per maand, nooit meer, en u stopt wanneer u wilt.',
      email: {
        placeholder: 'naam@voorbeeld.be',
      },
      cta: 'Ja, hou me op de hoogte',
      decline: 'Nee bedankt, ik kies zelf',
    },
  },
  words: { yes: 'Ja', no: 'Nee' },
};
