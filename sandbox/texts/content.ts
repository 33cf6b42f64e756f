/*
 * Supplies the contact form's wording in French and Dutch, along with a reason placeholder and the
 * note on required fields. The contact texts follow two steps, writing a message and looking at
 * the frequent questions, and steptitle and subtitle share the keys step_1 and step_2 so that one
 * step key finds both. The subtitles contain HTML, while the labels and placeholders are plain
 * text.
 */
import { Texts } from '../texts';

/** The contact page, and texts around the programme's pages. */
export const fr: Texts = {
  contact: {
    title: 'Une question ? Écrivez-nous.',
    steptitle: { step_1: 'Envoyez-nous un message', step_2: 'Déjà dans nos réponses ?' },
    subtitle: {
      step_1:
        'Quelqu’un de l’équipe vous lit et vous répond <strong>dans les deux jours ouvrables</strong>.',
      step_2:
        '<p>Une carte perdue, un code refusé, un billet qui tarde : les réponses aux questions fréquentes sont là jour et nuit.</p><p>Et pour vos assurances ? Votre courtier connaît votre dossier : c’est lui qui vous aide le plus vite.</p>',
    },
    label: { email: 'Votre adresse e-mail', message: 'Votre message' },
    placeholder: { email: 'prenom.nom@exemple.be', message: 'Que pouvons-nous faire pour vous ?' },
    send: 'Envoyer',
    back_home: 'Retour à l’accueil',
    link_contact: { text: 'Questions fréquentes', link: '/fr/faq' },
  },
  forms: { placeholder: { reason: 'De quoi s’agit-il ?' } },
  input: { 'input-required': 'Les champs marqués d’un * sont obligatoires.' },
};

/**
 * link_contact pairs its words with a path in the same language, here /nl/faq, so the two have to
 * be changed together. The answer within two working days is a promise written into step_1 of both
 * languages. The key input-required needs its quotes and bracket access because of the hyphen.
 */
export const nl: Texts = {
  contact: {
    title: 'Een vraag? Schrijf ons.',
    steptitle: { step_1: 'Stuur ons een bericht', step_2: 'Staat uw antwoord er al?' },
    subtitle: {
      step_1:
        'Iemand van het team leest uw bericht en antwoordt <strong>binnen twee werkdagen</strong>.',
      step_2:
        '<p>Een verloren kaart, een geweigerde code, een ticket dat op zich laat wachten: de antwoorden op veelgestelde vragen vindt u dag en nacht.</p><p>En voor uw verzekeringen? Uw makelaar kent uw dossier en helpt u het snelst.</p>',
    },
    label: { email: 'Uw e-mailadres', message: 'Uw bericht' },
    placeholder: { email: 'voornaam.naam@voorbeeld.be', message: 'Wat kunnen we voor u doen?' },
    send: 'Versturen',
    back_home: 'Terug naar de startpagina',
    link_contact: { text: 'Veelgestelde vragen', link: '/nl/faq' },
  },
  forms: { placeholder: { reason: 'Waarover gaat het?' } },
  input: { 'input-required': 'Velden met een * zijn verplicht.' },
};
