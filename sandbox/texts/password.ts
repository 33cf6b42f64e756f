/*
 * Contains the French and Dutch wording for two ways back into an account by e-mail. One path runs
 * from getLink to emailSent, then to reinit and its passwordUpdated message; the other goes from
 * simple_login to simple_login_email_sent and needs no new password. Both constants share the same
 * keys, and some descriptions contain HTML tags.
 */
import { Texts } from '../texts';

/**
 * The reinit description spells out the password rule, at least 8 characters with a letter and a
 * digit, as fixed text. If the rule changes, this sentence must change in both languages, or
 * members will be told something the form does not accept. emailSent is worded with 'si' so that
 * it stays true whether or not the address is known.
 */
export const fr: Texts = {
  password: {
    getLink: {
      title: 'Mot de passe oublié ?',
      description:
        'Indiquez votre adresse e-mail : nous y envoyons un lien pour choisir un nouveau mot de passe.',
      placeholder: 'prenom.nom@exemple.be',
      cta: 'Recevoir le lien',
    },
    reinit: {
      title: 'Votre nouveau mot de passe',
      description: 'Choisissez au moins 8 caractères, dont une lettre et un chiffre.',
      form: {
        password1: { label: 'Nouveau mot de passe', placeholder: 'Nouveau mot de passe' },
        password2: { label: 'Confirmation', placeholder: 'Le même, encore une fois' },
      },
      cta: 'Enregistrer',
      passwordUpdated: {
        title: 'C’est fait : votre nouveau mot de passe est en place.',
        cta: 'Aller à l’accueil',
      },
    },
    emailSent: {
      description:
        '<strong>Regardez votre boîte mail.</strong><br>Si cette adresse est connue du Club, vous y trouverez un lien pour choisir un nouveau mot de passe. Rien reçu ? Pensez aux courriers indésirables.',
      cta: 'Retour à l’accueil',
    },
    simple_login: {
      title: 'Entrer sans mot de passe',
      description:
        'Indiquez votre adresse e-mail : nous y envoyons un lien qui vous connecte en un clic.',
      placeholder: 'prenom.nom@exemple.be',
      cta: 'Recevoir un lien de connexion',
    },
    simple_login_email_sent: {
      description:
        '<strong>Votre lien est en route.</strong><br>Ouvrez notre e-mail et cliquez : vous serez connecté. Le lien fonctionne une seule fois.',
    },
  },
};

/**
 * The <strong> and <br> tags in the two sent-mail descriptions have to be rendered as HTML; shown
 * as plain text, the tags would appear on screen. simple_login_email_sent has no cta, unlike
 * emailSent, so a shared component must cope with the absent label. Its text also says that the
 * link works once, which ties it to how such links behave.
 */
export const nl: Texts = {
  password: {
    getLink: {
      title: 'Wachtwoord vergeten?',
      description:
        'Vul uw e-mailadres in: we sturen er een link heen om een nieuw wachtwoord te kiezen.',
      placeholder: 'voornaam.naam@voorbeeld.be',
      cta: 'Link ontvangen',
    },
    reinit: {
      title: 'Uw nieuwe wachtwoord',
      description: 'Kies minstens 8 tekens, met een letter en een cijfer.',
      form: {
        password1: { label: 'Nieuw wachtwoord', placeholder: 'Nieuw wachtwoord' },
        password2: { label: 'Bevestiging', placeholder: 'Nog eens hetzelfde' },
      },
      cta: 'Opslaan',
      passwordUpdated: {
        title: 'Klaar: uw nieuwe wachtwoord is ingesteld.',
        cta: 'Naar de startpagina',
      },
    },
    emailSent: {
      description:
        '<strong>Kijk in uw mailbox.</strong><br>Als de Club dit adres kent, vindt u er een link om een nieuw wachtwoord te kiezen. Niets ontvangen? Kijk ook bij de ongewenste berichten.',
      cta: 'Terug naar de startpagina',
    },
    simple_login: {
      title: 'Zonder wachtwoord binnen',
      description: 'Vul uw e-mailadres in: we sturen er een link heen die u met één klik aanmeldt.',
      placeholder: 'voornaam.naam@voorbeeld.be',
      cta: 'Aanmeldlink ontvangen',
    },
    simple_login_email_sent: {
      description:
        '<strong>Uw link is onderweg.</strong><br>Open onze e-mail en klik: u bent meteen aangemeld. De link werkt één keer.',
    },
  },
};
