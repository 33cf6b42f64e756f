/*
 * Words the account menu, the newsletter question, the broker teaser and the toolbar in French and
 * Dutch. The toolbar.cta branch is shared with general.ts and opt-in with the two opt-in files, so
 * these trees have to be merged at depth to keep all their keys.
 */
import { Texts } from '../texts';

/**
 * Under my-account, hello, female and male are separate pieces, such as Bonjour and Madame, so a
 * full greeting has to be put together from them. Hyphenated keys need quotes here and brackets
 * when read.
 */
export const fr: Texts = {
  account: {
    attestation: 'Mon attestation de membre',
    'email-copied': 'L’adresse e-mail est copiée.',
    favorites: 'Mes favoris',
    logout: 'Se déconnecter',
    newsletters: 'Mes newsletters',
    orders: 'Mes commandes',
    'personal-information': 'Mes données personnelles',
    'point-of-contact': 'Mon courtier',
    recommendations: 'Mes recommandations',
    savings: 'Mes économies',
  },
  'opt-in': {
    notif: {
      title: 'Les nouveaux avantages dans votre boîte mail ?',
      description: 'Deux e-mails par mois, jamais plus. Vous changez d’avis quand vous voulez.',
      optInNotifChoices: { yes: 'Oui', no: 'Non' },
    },
  },
  'point-of-contact': {
    'teasing-text': 'Une question sur vos assurances ? Votre courtier est là.',
  },
  toolbar: {
    catalog: 'Partenaires',
    cta: {
      'make-a-wish': 'Recommander un partenaire',
      'my-account': {
        female: 'Madame',
        hello: 'Bonjour',
        male: 'Monsieur',
        title: 'Mon compte',
      },
      'store-locator': 'Autour de moi',
    },
  },
};

export const nl: Texts = {
  account: {
    attestation: 'Mijn lidmaatschaps\u00adattest',
    'email-copied': 'Het e-mailadres is gekopieerd.',
    favorites: 'Mijn favorieten',
    logout: 'Afmelden',
    newsletters: 'Mijn nieuwsbrieven',
    orders: 'Mijn bestellingen',
    'personal-information': 'Mijn gegevens',
    'point-of-contact': 'Mijn makelaar',
    recommendations: 'Mijn aanbevelingen',
    savings: 'Mijn besparingen',
  },
  'opt-in': {
    notif: {
      title: 'De nieuwe voordelen in uw mailbox?',
      description: 'Twee e-mails per maand, nooit meer. U verandert van gedachten wanneer u wilt.',
      optInNotifChoices: { yes: 'Ja', no: 'Nee' },
    },
  },
  'point-of-contact': {
    'teasing-text': 'Een vraag over uw verzekeringen? Uw makelaar helpt u graag.',
  },
  toolbar: {
    catalog: 'Partners',
    cta: {
      'make-a-wish': 'Een partner aanbevelen',
      'my-account': {
        female: 'Mevrouw',
        hello: 'Dag',
        male: 'Meneer',
        title: 'Mijn account',
      },
      'store-locator': 'In de buurt',
    },
  },
};
