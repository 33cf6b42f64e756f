import { Texts } from '../texts';

/** The few keys that do not begin with "ZELBO.". */
export const fr: Texts = {
  app: {
    error: {
      ws_unknown:
        'Cela n’a pas fonctionné. Vérifiez votre connexion, ou réessayez dans un instant.',
    },
  },
  csr: { error: { unknown: 'Ce projet est terminé, ou n’existe pas.' } },
  error: {
    api: {
      general: 'Cela n’a pas fonctionné. Vérifiez votre connexion, ou réessayez dans un instant.',
    },
  },
  form: {
    field: {
      required: 'Ce champ est obligatoire.',
      minlength: 'Écrivez au moins {{ requiredLength }} caractères.',
      maxlength: 'Écrivez au plus {{ requiredLength }} caractères.',
      min: 'Indiquez au moins {{ min }}.',
      max: 'Indiquez au plus {{ max }}.',
      email: 'Cette adresse e-mail ne semble pas correcte.',
      phone: 'Ce numéro de téléphone ne semble pas correct.',
      notMatching: 'Ces deux réponses sont différentes.',
      invalid: 'Cette réponse ne convient pas.',
    },
  },
};

export const nl: Texts = {
  app: {
    error: {
      ws_unknown: 'Dat is niet gelukt. Controleer uw verbinding of probeer het zo meteen opnieuw.',
    },
  },
  csr: { error: { unknown: 'Dit project is afgelopen of bestaat niet.' } },
  error: {
    api: {
      general: 'Dat is niet gelukt. Controleer uw verbinding of probeer het zo meteen opnieuw.',
    },
  },
  form: {
    field: {
      required: 'Vul dit veld in.',
      minlength: 'Schrijf minstens {{ requiredLength }} tekens.',
      maxlength: 'Schrijf hoogstens {{ requiredLength }} tekens.',
      min: 'Vul minstens {{ min }} in.',
      max: 'Vul hoogstens {{ max }} in.',
      email: 'Dit e-mailadres lijkt niet te kloppen.',
      phone: 'Dit telefoonnummer lijkt niet te kloppen.',
      notMatching: 'Deze twee antwoorden zijn verschillend.',
      invalid: 'Dit antwoord klopt niet.',
    },
  },
};
