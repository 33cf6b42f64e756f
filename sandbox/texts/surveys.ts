/*
 * Words the survey dialogue in French and Dutch, from the welcome button through the questions to
 * the thanks, along with the errors for a survey or question that is gone. Both constants have the
 * same keys, but not every value is a sentence to display.
 */
import { Texts } from '../texts';

/**
 * The recap is a whole HTML paragraph, unlike its neighbours, which are plain text. The feeling
 * labels carry their emoji inside the text.
 */
export const fr: Texts = {
  survey: {
    error: {
      unknown: 'Cette enquête est terminée.',
      unknown_question: 'Cette question ne fait plus partie de l’enquête.',
    },
    hint: {
      cta: { participation: 'Participer au tirage' },
      recap: '<p>Tous trouvés ? Vous participez au tirage.</p>',
    },
    question: {
      cta: {
        never_show_again: 'Ne plus me le demander',
        previous_question: 'Question précédente',
        submit_answer: 'Valider',
        welcome_show_question: 'C’est parti !',
      },
      infos: {
        link: 'Lire le règlement',
        pdf: 'reglement-enquete-fr',
        text: 'Sans obligation d’achat.',
      },
      type: { feeling: { bad: '😕 Pas très bien', fair: '😊 Plutôt bien', good: '😍 Très bien' } },
    },
    thanks: { title: 'Merci !' },
  },
};

/**
 * The pdf value is a document name ending in the language, -nl here and -fr above, so it must not
 * be translated freely like the link label beside it.
 */
export const nl: Texts = {
  survey: {
    error: {
      unknown: 'Deze enquête is afgelopen.',
      unknown_question: 'Deze vraag hoort niet meer bij de enquête.',
    },
    hint: {
      cta: { participation: 'Meedoen aan de loting' },
      recap: '<p>Allemaal gevonden? Dan doet u mee aan de loting.</p>',
    },
    question: {
      cta: {
        never_show_again: 'Vraag het me niet meer',
        previous_question: 'Vorige vraag',
        submit_answer: 'Bevestigen',
        welcome_show_question: 'We beginnen eraan!',
      },
      infos: {
        link: 'Lees het reglement',
        pdf: 'reglement-enquete-nl',
        text: 'Zonder aankoopverplichting.',
      },
      type: { feeling: { bad: '😕 Niet zo goed', fair: '😊 Best goed', good: '😍 Heel goed' } },
    },
    thanks: { title: 'Bedankt!' },
  },
};
