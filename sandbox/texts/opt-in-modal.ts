/*
 * Words the dialog that offers the club's e-mails, in French and Dutch. opt-ins.ts holds the same
 * title, text and buttons under opt-in.modal, so rewording them here alone leaves two versions.
 */
import { Texts } from '../texts';

export const fr: Texts = {
  'opt-in': {
    modal: {
      title: 'Les bonnes affaires, sans les chercher ?',
      text: 'Recevez les nouveaux avantages du club par e-mail, avant qu’ils ne partent. Deux fois par mois, jamais plus, et vous arrêtez quand vous voulez.',
      email: {
        label: 'Votre adresse e-mail',
        placeholder: 'nom@exemple.be',
      },
      cta: 'Oui, tenez-moi au courant',
      decline: 'Non merci, je choisis moi-même',
      close: 'Fermer',
    },
  },
};

/**
 * Beyond that shared wording, label and close exist only here, so replacing this modal with the
 * one from opt-ins.ts would lose them.
 */
export const nl: Texts = {
  'opt-in': {
    modal: {
      title: 'Mooie voordelen, zonder te zoeken?',
      text: 'Ontvang de nieuwe voordelen van de club per e-mail, voor ze op zijn. Twee keer per maand, nooit meer, en u stopt wanneer u wilt.',
      email: {
        label: 'Uw e-mailadres',
        placeholder: 'naam@voorbeeld.be',
      },
      cta: 'Ja, hou me op de hoogte',
      decline: 'Nee bedankt, ik kies zelf',
      close: 'Sluiten',
    },
  },
};
