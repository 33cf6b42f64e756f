import { Texts } from '../texts';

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
    cart: 'Mon panier',
    catalog: 'Partenaires',
    categories: 'Les avantages par catégorie',
    close: 'Fermer',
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
    language: 'Langue',
    'lists-of': '{{ category }} : voir les rubriques',
    menu: 'Menu',
    'opt-in': 'Une question vous attend',
    search: {
      close: 'Fermer la recherche',
      found: 'Propositions : {{ count }}',
      hubs: 'Enseignes',
      label: 'Chercher un partenaire',
      nothing: 'Aucune suggestion. Lancez la recherche pour parcourir toutes les offres.',
      partners: 'Partenaires',
      submit: 'Chercher',
      suggestions: 'Suggestions',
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
    cart: 'Mijn winkelmandje',
    catalog: 'Partners',
    categories: 'De voordelen per categorie',
    close: 'Sluiten',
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
    language: 'Taal',
    'lists-of': '{{ category }}: de rubrieken tonen',
    menu: 'Menu',
    'opt-in': 'Er wacht een vraag op u',
    search: {
      close: 'Het zoeken sluiten',
      found: 'Voorstellen: {{ count }}',
      hubs: 'Ketens',
      label: 'Een partner zoeken',
      nothing: 'Geen suggesties. Start de zoekopdracht om alle aanbiedingen te doorzoeken.',
      partners: 'Partners',
      submit: 'Zoeken',
      suggestions: 'Suggesties',
    },
  },
};
