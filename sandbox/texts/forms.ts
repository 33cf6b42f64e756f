/**
 * Collects the French and Dutch messages for form errors, with a few field labels and a note on
 * personal data. Each key under errors names one kind of failure, and its value is the sentence
 * for it; serverError and error share the same words but stay separate keys. Double braces are
 * slots, so a min of 3 should give 'Indiquez au moins 3.' The gprd branch also exists in design.ts
 * with other keys, and register in login.ts, so a shallow merge of these files would lose one
 * side.
 */
export const fr = {
  forms: {
    errors: {
      required: 'Ce champ est obligatoire.',
      invalid: 'Cette réponse ne convient pas.',
      minlength: 'Cette réponse est trop courte.',
      maxlength: 'Cette réponse est trop longue.',
      min: 'Indiquez au moins {{ min }}.',
      max: 'Indiquez au plus {{ max }}.',
      email: 'Cette adresse e-mail ne semble pas correcte.',
      phone: 'Ce numéro de téléphone ne semble pas correct.',
      zipcode: 'Ce code postal ne semble pas correct.',
      names: 'Utilisez uniquement des lettres, des espaces et des traits d’union.',
      luhn: 'Ce numéro ne semble pas correct.',
      notMatching:
        '« {{ notMatchingField }} » et « {{ notMatchingOtherField }} » doivent être identiques.',
      incorrectPassword: 'Ce mot de passe n’est pas le bon.',
      serverError: 'Cette réponse n’a pas été acceptée.',
      error: 'Cette réponse n’a pas été acceptée.',
    },
  },
  register: { step3: { register_step3_form_birthday_label: 'Date de naissance' } },
  place: {
    place_detail: {
      filter: {
        ski: {
          date: { placeholder: 'Choisissez un jour' },
          dates: { placeholder_arr: 'Arrivée', placeholder_dep: 'Départ' },
        },
      },
    },
  },
  gprd: {
    info: 'Odalie utilise ces données pour gérer votre participation au club. Vous pouvez à tout moment les consulter, les corriger ou les faire effacer.',
  },
};

/**
 * Slots can sit in the middle of a sentence: a min of 3 should give 'Vul minstens 3 in.', which
 * appending the number to a fixed text could not produce. notMatching needs two values, one for
 * each field name, and its curly quotes keep the single-quoted string open.
 */
export const nl = {
  forms: {
    errors: {
      required: 'Vul dit veld in.',
      invalid: 'Dit antwoord klopt niet.',
      minlength: 'Dit antwoord is te kort.',
      maxlength: 'Dit antwoord is te lang.',
      min: 'Vul minstens {{ min }} in.',
      max: 'Vul hoogstens {{ max }} in.',
      email: 'Dit e-mailadres lijkt niet te kloppen.',
      phone: 'Dit telefoonnummer lijkt niet te kloppen.',
      zipcode: 'Deze postcode lijkt niet te kloppen.',
      names: 'Gebruik alleen letters, spaties en koppeltekens.',
      luhn: 'Dit nummer lijkt niet te kloppen.',
      notMatching: '‘{{ notMatchingField }}’ en ‘{{ notMatchingOtherField }}’ moeten gelijk zijn.',
      incorrectPassword: 'Dit wachtwoord is niet juist.',
      serverError: 'Dit antwoord werd niet aanvaard.',
      error: 'Dit antwoord werd niet aanvaard.',
    },
  },
  register: { step3: { register_step3_form_birthday_label: 'Geboortedatum' } },
  place: {
    place_detail: {
      filter: {
        ski: {
          date: { placeholder: 'Kies een dag' },
          dates: { placeholder_arr: 'Aankomst', placeholder_dep: 'Vertrek' },
        },
      },
    },
  },
  gprd: {
    info: 'Odalie gebruikt deze gegevens om uw deelname aan de club te beheren. U kunt ze altijd inkijken, verbeteren of laten wissen.',
  },
};
