/*
 * Holds the French and Dutch wording for a member's own affairs: attestation, photos, favourites,
 * recommendations, personal data, password and newsletter. Each language is one tree, and a text
 * is found by its path. Joined with dots, a path such as `account.title` has the form that
 * `textOf` takes; that function adds `ZELBO.` itself, and the trees have no such level. `Texts`
 * accepts any name at any depth, so the compiler does not notice a name that is added, moved or
 * misspelt in one language only. Both trees therefore have to change together.
 */
import { Texts } from '../texts';

/**
 * `make-a-wish` under `category.modules` and `make_a_wish` at the top are separate branches, so
 * hyphen and underscore are not interchangeable. The numbers of `state_1` to `state_4` do not
 * follow the course of a recommendation: 1 is received and 4 is under discussion, while 2 and 3
 * are the two outcomes. Reordering them would show members the wrong state. `user.error` also
 * exists in `api.ts` with other messages, so joining the two trees has to go down to the single
 * texts; a plain spread would keep only one `user` branch. Curly apostrophes let the French stand
 * in single quotes without escapes.
 */
export const fr: Texts = {
  account: {
    title: 'Mon compte',
  },
  attestation: {
    description:
      'Votre attestation prouve que vous êtes membre du Club. Imprimez-la ou montrez-la sur votre téléphone : elle vaut carte de membre chez nos partenaires.',
  },
  camera: {
    cancel: 'Annuler',
    header: 'Ajouter une photo',
    photo: 'Choisir une photo',
    picture: 'Prendre une photo',
  },
  category: {
    modules: {
      'make-a-wish': {
        content: {
          'sentence-1':
            'Votre boulanger, votre garagiste, votre salle de sport ? Dites-nous qui vous manque ici.',
        },
        cta: 'Recommander un partenaire',
        title: 'Une bonne adresse à partager ?',
      },
      storeloc: { title: 'Les avantages près d’une adresse' },
    },
  },
  favorite: {
    account: { no_favorite: 'Touchez le cœur d’un partenaire pour le retrouver ici.' },
  },
  make_a_wish: {
    account: {
      no_wish: 'Vous n’avez encore recommandé personne.',
      state_1: 'Bien reçue',
      state_2: 'Partenaire !',
      state_3: 'Pas possible',
      state_4: 'En discussion',
    },
    form: {
      activity_label: 'Activité',
      activity_placeholder: 'Boulangerie, garage, salle de sport…',
      address_label: 'Rue et numéro',
      address_placeholder: 'Rue Neuve 12',
      city_label: 'Localité',
      city_placeholder: 'Namur',
      name_label: 'Nom du partenaire',
      name_placeholder: 'Chez Marcel',
      submit_btn: 'Envoyer ma recommandation',
      zipcode_label: 'Code postal',
      zipcode_placeholder: '5000',
    },
    title: 'Recommander un partenaire',
    wished: {
      follow_btn: 'Suivre mes recommandations',
      message: 'Merci ! Nous prenons contact avec ce partenaire et vous tenons au courant.',
    },
  },
  'personal-information': {
    form: {
      civility: { label: 'Civilité' },
      current_password: {
        label: 'Mot de passe actuel',
        placeholder: 'Votre mot de passe',
      },
      email: { label: 'Adresse e-mail', placeholder: 'prenom.nom@exemple.be' },
      firstname: { label: 'Prénom', placeholder: 'Votre prénom' },
      lastname: { label: 'Nom', placeholder: 'Votre nom' },
      new_password: { label: 'Nouveau mot de passe', placeholder: '8 caractères au moins' },
      new_password_confirmation: {
        label: 'Confirmation',
        placeholder: 'Le même, encore une fois',
      },
      phone: { label: 'Téléphone', placeholder: '+32 470 12 34 56' },
    },
    sections: {
      information: {
        alerts: {
          error: 'Vos données n’ont pas été enregistrées. Vérifiez-les, puis réessayez.',
          success: 'Vos données sont à jour.',
        },
        cta: { submit: 'Modifier mes données' },
        title: 'Vos données',
      },
      password: {
        alerts: { success: 'Votre nouveau mot de passe est en place.' },
        cta: { submit: 'Changer le mot de passe' },
        subtitle: 'Au moins 8 caractères, dont une lettre et un chiffre.',
        title: 'Votre mot de passe',
      },
      unlock: {
        cta: { submit: 'Continuer' },
        title: 'Confirmez que c’est bien vous',
      },
    },
  },
  unsubscribe: {
    description:
      'Encore un clic, et notre newsletter ne vous parviendra plus. Votre carte et vos avantages restent en place.',
    email: { label: 'Adresse e-mail', placeholder: 'prenom.nom@exemple.be' },
    reason: {
      question: 'Pourquoi nous quittez-vous ?',
      title: 'À quelle adresse ne plus écrire ?',
    },
    submit: 'Me désinscrire',
    success: {
      back: 'Retour à l’accueil',
      description: 'Cette adresse ne recevra plus notre newsletter.',
      title: 'C’est noté',
    },
    title: 'Se désinscrire de la newsletter',
  },
  user: {
    error: {
      email: { already_exist: 'Cette adresse e-mail est déjà celle d’un autre membre.' },
      incorrect_password: 'Ce mot de passe n’est pas le bon.',
      update_expired: 'Cette modification a expiré. Confirmez à nouveau votre mot de passe.',
    },
  },
  wish: {
    error: { limit: 'Vous avez atteint le nombre maximal de recommandations.' },
    maxWish: {
      content1: 'Vous avez déjà partagé beaucoup de bonnes adresses.',
      content2: 'Nous les contactons une par une.',
      content3: 'Dès qu’une réponse arrive, vous pouvez en recommander une autre.',
      cta: 'Voir mes recommandations',
      title: 'Merci pour vos recommandations !',
    },
  },
};

/**
 * Has the same paths as `fr`, but the examples are local rather than translated: Namur with 5000
 * becomes Gent with 9000, so town and postcode change as a pair. The password rule is told in two
 * places: the placeholder of `new_password` gives the 8 characters, and the subtitle of the
 * password section adds a letter and a digit. A new rule means changing both, in both languages.
 * `wish.error.limit` and `wish.maxWish` speak of a maximum without giving the number, so another
 * limit needs no new wording. Readers are addressed formally throughout, with "u" here and "vous"
 * in French.
 */
export const nl: Texts = {
  account: {
    title: 'Mijn account',
  },
  attestation: {
    description:
      'Uw attest bewijst dat u lid bent van de Club. Druk het af of toon het op uw telefoon: bij onze partners geldt het als ledenkaart.',
  },
  camera: {
    cancel: 'Annuleren',
    header: 'Een foto toevoegen',
    photo: 'Een foto kiezen',
    picture: 'Een foto maken',
  },
  category: {
    modules: {
      'make-a-wish': {
        content: {
          'sentence-1': 'Uw bakker, uw garage, uw sportclub? Vertel ons wie u hier mist.',
        },
        cta: 'Een partner aanbevelen',
        title: 'Kent u een goed adres?',
      },
      storeloc: { title: 'Voordelen in de buurt van een adres' },
    },
  },
  favorite: {
    account: { no_favorite: 'Tik op het hartje van een partner om die hier terug te vinden.' },
  },
  make_a_wish: {
    account: {
      no_wish: 'U hebt nog niemand aanbevolen.',
      state_1: 'Ontvangen',
      state_2: 'Partner!',
      state_3: 'Niet mogelijk',
      state_4: 'In gesprek',
    },
    form: {
      activity_label: 'Activiteit',
      activity_placeholder: 'Bakkerij, garage, sportclub…',
      address_label: 'Straat en nummer',
      address_placeholder: 'Nieuwstraat 12',
      city_label: 'Gemeente',
      city_placeholder: 'Gent',
      name_label: 'Naam van de partner',
      name_placeholder: 'Bij Marcel',
      submit_btn: 'Mijn aanbeveling versturen',
      zipcode_label: 'Postcode',
      zipcode_placeholder: '9000',
    },
    title: 'Een partner aanbevelen',
    wished: {
      follow_btn: 'Mijn aanbevelingen volgen',
      message: 'Bedankt! We nemen contact op met deze partner en houden u op de hoogte.',
    },
  },
  'personal-information': {
    form: {
      civility: { label: 'Aanspreking' },
      current_password: { label: 'Huidig wachtwoord', placeholder: 'Uw wachtwoord' },
      email: { label: 'E-mailadres', placeholder: 'voornaam.naam@voorbeeld.be' },
      firstname: { label: 'Voornaam', placeholder: 'Uw voornaam' },
      lastname: { label: 'Naam', placeholder: 'Uw naam' },
      new_password: { label: 'Nieuw wachtwoord', placeholder: 'Minstens 8 tekens' },
      new_password_confirmation: {
        label: 'Bevestiging',
        placeholder: 'Nog eens hetzelfde',
      },
      phone: { label: 'Telefoon', placeholder: '+32 470 12 34 56' },
    },
    sections: {
      information: {
        alerts: {
          error: 'Uw gegevens zijn niet opgeslagen. Kijk ze na en probeer opnieuw.',
          success: 'Uw gegevens zijn bijgewerkt.',
        },
        cta: { submit: 'Mijn gegevens wijzigen' },
        title: 'Uw gegevens',
      },
      password: {
        alerts: { success: 'Uw nieuwe wachtwoord is ingesteld.' },
        cta: { submit: 'Wachtwoord wijzigen' },
        subtitle: 'Minstens 8 tekens, met een letter en een cijfer.',
        title: 'Uw wachtwoord',
      },
      unlock: {
        cta: { submit: 'Verdergaan' },
        title: 'Bevestig dat u het bent',
      },
    },
  },
  unsubscribe: {
    description:
      'Nog één klik en u krijgt onze nieuwsbrief niet meer. Uw kaart en uw voordelen blijven.',
    email: { label: 'E-mailadres', placeholder: 'voornaam.naam@voorbeeld.be' },
    reason: {
      question: 'Waarom verlaat u ons?',
      title: 'Naar welk adres schrijven we niet meer?',
    },
    submit: 'Me uitschrijven',
    success: {
      back: 'Terug naar de startpagina',
      description: 'Dit adres krijgt onze nieuwsbrief niet meer.',
      title: 'Genoteerd',
    },
    title: 'Uitschrijven van de nieuwsbrief',
  },
  user: {
    error: {
      email: { already_exist: 'Dit e-mailadres is al van een ander lid.' },
      incorrect_password: 'Dit wachtwoord is niet juist.',
      update_expired: 'Deze wijziging is verlopen. Bevestig opnieuw uw wachtwoord.',
    },
  },
  wish: {
    error: { limit: 'U hebt het maximumaantal aanbevelingen bereikt.' },
    maxWish: {
      content1: 'U hebt al heel wat goede adressen gedeeld.',
      content2: 'We nemen er een voor een contact mee op.',
      content3: 'Zodra er een antwoord is, kunt u weer iemand aanbevelen.',
      cta: 'Mijn aanbevelingen bekijken',
      title: 'Bedankt voor uw aanbevelingen!',
    },
  },
};
