/*
 * Runs two surveys, one with plain questions and one that also has hints to find, and keeps each
 * member's progress in a state slice. A request first gets its progress from `surveyOf`, which
 * refuses a wrong id; that object then goes to the functions that describe, answer or step back.
 * Answers to questions and found hints share one map, while `next` alone decides which question
 * comes up and whether the survey is finished.
 */
import type { Programme } from '../programmes';
import { Slice, State } from '../state';
import { Refused } from './refused';

export type Wording = Record<Programme['language'], string>;

/**
 * `nextQuestion` spreads the whole question into its result and replaces only the translated
 * fields, so a field added here also reaches the caller.
 */
interface Question {
  readonly id: number;
  readonly type: string;
  readonly mandatory?: boolean;
  readonly label: Wording;
  /** Answer ids are the question's id with another digit. */
  readonly choices?: readonly Wording[];
  readonly agree_text?: Wording;
}

/**
 * Hint ids must differ from the question ids of the same survey, since both are keys of
 * `Progress.answers`: 821 to 824 are hints, 825 is the question.
 */
interface Hint {
  readonly id: number;
  readonly location: { readonly state: string; readonly param?: Readonly<Record<string, unknown>> };
}

/** A planned survey. `rules` are sent to the site unchanged. */
interface Survey {
  readonly id: number;
  readonly type: 'classic' | 'hint';
  readonly picture: string;
  readonly texts: Readonly<Record<string, Wording>>;
  readonly questions: readonly Question[];
  readonly hints?: readonly Hint[];
  /**
   * Not readonly, unlike the other fields. The slice therefore gives each progress its own shallow
   * copy, so replacing a rule there leaves the constants below untouched; the questions and texts
   * stay shared.
   */
  rules: Record<string, unknown>;
}

/** A member's progress. */
interface Progress {
  readonly survey: Survey;
  /** Answers by id of the question or hint, without unticked boxes. */
  readonly answers: Map<number, readonly string[]>;
  /** Index of the next question. */
  next: number;
  /**
   * Once set, `surveyOf` refuses the survey as if it did not exist.
   */
  isDeclined?: boolean;
}

/**
 * For choices whose label is a code rather than a text to translate, as in the `feeling` question.
 */
const same = (text: string): Wording => ({ fr: text, nl: text });

/**
 * First in the slice's list, so it belongs to member 70239. The order of the questions is the
 * order in which they are asked, because `next` is an index into them.
 */
const opinion: Survey = {
  id: 81,
  type: 'classic',
  picture: 'opinion',
  rules: { should_show: true, nb_page_before: 0, never_again_shown: true, optin_enabled: true },
  texts: {
    title: { fr: 'Votre Club, votre avis', nl: 'Uw Club, uw mening' },
    welcome_text: {
      fr: '<p class="ql-align-center">Six questions, deux minutes. Parmi les réponses, nous tirons au sort <strong>dix paniers de produits locaux</strong>.</p>',
      nl: '<p class="ql-align-center">Zes vragen, twee minuten. Onder de antwoorden verloten we <strong>tien manden met streekproducten</strong>.</p>',
    },
    thanks_text: {
      fr: '<p>Vos réponses nous aident à choisir les prochains partenaires. Les gagnants reçoivent un e-mail.</p>',
      nl: '<p>Uw antwoorden helpen ons de volgende partners te kiezen. De winnaars krijgen een e-mail.</p>',
    },
  },
  questions: [
    {
      id: 811,
      type: 'radio',
      mandatory: true,
      label: {
        fr: '<p>Combien de fois avez-vous utilisé votre carte ce mois-ci ?</p>',
        nl: '<p>Hoe vaak hebt u uw kaart deze maand gebruikt?</p>',
      },
      choices: [
        { fr: 'Pas encore', nl: 'Nog niet' },
        { fr: 'Une ou deux fois', nl: 'Een of twee keer' },
        { fr: 'Plus souvent', nl: 'Vaker' },
      ],
    },
    {
      id: 812,
      type: 'checkbox',
      mandatory: true,
      label: {
        fr: '<p>Que cherchez-vous d’abord au Club ?</p>',
        nl: '<p>Wat zoekt u vooral bij de Club?</p>',
      },
      choices: [
        { fr: 'Des sorties en famille', nl: 'Uitstappen met het gezin' },
        { fr: 'De bonnes tables', nl: 'Lekker gaan eten' },
        { fr: 'Des économies de tous les jours', nl: 'Elke dag wat besparen' },
      ],
    },
    {
      id: 813,
      type: 'feeling',
      label: {
        fr: '<p>Comment vous sentez-vous au Club ?</p>',
        nl: '<p>Hoe voelt u zich bij de Club?</p>',
      },
      choices: [same('bad'), same('fair'), same('good')],
    },
    {
      id: 814,
      type: 'text',
      label: {
        fr: '<p>Quel partenaire vous manque ?</p>',
        nl: '<p>Welke partner mist u?</p>',
      },
    },
    {
      id: 815,
      type: 'burn points',
      label: {
        fr: '<p>Offrir 100 de vos points au refuge des Trois Saules ?</p>',
        nl: '<p>100 van uw punten schenken aan het asiel De Drie Wilgen?</p>',
      },
      choices: [
        { fr: 'Oui, avec plaisir', nl: 'Ja, graag' },
        { fr: 'Pas cette fois', nl: 'Deze keer niet' },
      ],
    },
    {
      id: 816,
      type: 'participate',
      label: {
        fr: '<p>Combien de réponses recevrons-nous ? Le nombre le plus proche départage les gagnants.</p>',
        nl: '<p>Hoeveel antwoorden krijgen we? Het getal dat er het dichtst bij ligt, beslist.</p>',
      },
      agree_text: { fr: 'Je participe au tirage', nl: 'Ik doe mee aan de loting' },
    },
  ],
};

/**
 * Second in the slice's list, so it belongs to member 70240. Found hints are recorded without
 * moving `next`; only question 825 ends the survey.
 */
const clovers: Survey = {
  id: 82,
  type: 'hint',
  picture: 'clovers',
  rules: { should_show: true, nb_page_before: 0, never_again_shown: true },
  texts: {
    title: { fr: 'La chasse aux trèfles', nl: 'Op zoek naar klavers' },
    welcome_text: {
      fr: '<p>Quatre trèfles se cachent sur le site : à l’accueil, dans votre compte, parmi les partenaires et sur la page de l’un d’eux.</p>',
      nl: '<p>Op de site zijn vier klavers verstopt: op uw startpagina, in uw account, tussen de partners en op de pagina van een van hen.</p>',
    },
    thanks_text: {
      fr: '<p>Vous avez l’œil ! Le tirage au sort a lieu à la fin du mois.</p>',
      nl: '<p>U hebt er oog voor! De loting is aan het einde van de maand.</p>',
    },
    hint_found_text: { fr: '<p>Bien vu !</p>', nl: '<p>Goed gezien!</p>' },
    hint_recap_text: {
      fr: '<p>{{ survey.questions_details.countQuestionsAnswered }} trèfles trouvés sur {{ survey.questions_details.total_hints }}</p>',
      nl: '<p>{{ survey.questions_details.countQuestionsAnswered }} van {{ survey.questions_details.total_hints }} klavers gevonden</p>',
    },
  },
  questions: [
    {
      id: 825,
      type: 'participate',
      label: {
        fr: '<p>Tous les trèfles sont trouvés. Où étaient-ils le mieux cachés ?</p>',
        nl: '<p>Alle klavers zijn gevonden. Waar zaten ze het best verstopt?</p>',
      },
      agree_text: { fr: 'Je participe au tirage', nl: 'Ik doe mee aan de loting' },
    },
  ],
  hints: [
    { id: 821, location: { state: 'homeConnected' } },
    { id: 822, location: { state: 'account.list' } },
    { id: 823, location: { state: 'categories.selection', param: { selectionId: '12' } } },
    { id: 824, location: { state: 'partner', param: { slug: 'grand-bazar-du-canal' } } },
  ],
};

/** Surveys by member id. Most members have none, so that journeys meet no survey. */
export const surveys = new Slice(
  () =>
    new Map<number, Progress>(
      [opinion, clovers].map((survey, index) => [
        70239 + index,
        { survey: { ...survey, rules: { ...survey.rules } }, answers: new Map(), next: 0 },
      ]),
    ),
);

/** The member's survey; refuses any other id. */
export function surveyOf(memberId: number, surveyId: string | undefined, state: State): Progress {
  const progress = surveys.of(state).get(memberId);
  // Ids are compared as strings, so an undefined `surveyId` never matches. No progress, a declined
  // survey and another survey's id all give the same refusal.
  if (!progress || progress.isDeclined || String(progress.survey.id) !== surveyId) {
    throw new Refused('survey.error.unknown');
  }
  return progress;
}

/**
 * The order of the spreads matters: a rule or text with the name of an earlier key, such as
 * `type`, would replace it, while keys after the spreads, such as `is_answered`, cannot be
 * overridden.
 */
export function describeSurvey(progress: Progress, language: Programme['language']) {
  const { survey, answers, next } = progress;
  const { hints, id, picture, questions, rules, texts, type } = survey;
  const file = (name: string) => `/sandbox/assets/medias/surveys/${name}.svg`;
  // Undefined for a survey without hints, so the count below falls back to `next`. With hints,
  // zero found stays 0, because `??` replaces only null and undefined. With 821 and 824 found, the
  // count is 2 of 4; an answer to 825 does not add to it.
  const found = hints?.filter((hint) => answers.has(hint.id));
  return {
    id,
    type,
    banner: file(picture),
    slider_banner: file(picture),
    ...rules,
    ...translate(texts, language),
    is_answered: next >= questions.length,
    questions_details: {
      countQuestionsAnswered: found?.length ?? next,
      ...(hints && { total_hints: hints.length }),
    },
    hints:
      hints &&
      Object.fromEntries(
        hints.map((hint) => [
          hint.id,
          { ...hint, answered: answers.has(hint.id), file: file('clover') },
        ]),
      ),
    first_question: nextQuestion(progress, language),
  };
}

/** The next question with the member's earlier answer; null at the end. */
export function nextQuestion({ answers, survey, next }: Progress, language: Programme['language']) {
  // Past the last question the index finds nothing, which gives null.
  const question = survey.questions[next];
  return question
    ? {
        ...question,
        label: question.label[language],
        agree_text: question.agree_text?.[language],
        choices: question.choices?.map((choice, index) => {
          // The choices of 811 become 8110, 8111 and 8112. A question can have at most ten
          // choices: an eleventh on 811 would get 8120, the id of the first choice of 812. Answers
          // are stored as strings, hence the conversion when looking for the id.
          const id = question.id * 10 + index;
          const selected = answers.get(question.id)?.includes(String(id)) ?? false;
          return { id, label: choice[language], selected };
        }),
      }
    : null;
}

/** Stores the answer to a question, or a found hint. */
export function answerSurvey(
  progress: Progress,
  questionId: string | undefined,
  answers: readonly string[],
): void {
  const { hints = [], questions } = progress.survey;
  const index = questions.findIndex(({ id }) => String(id) === questionId);
  // For a hint or an unknown id the index is -1, which finds no question, so the hints are
  // searched next.
  const asked = questions[index] ?? hints.find(({ id }) => String(id) === questionId);
  if (!asked) {
    throw new Refused('survey.error.unknown_question');
  }
  // Replaces any earlier answer. Empty strings are dropped, but the entry is kept even if nothing
  // remains: a hint counts as found because its key exists, whatever the array holds.
  progress.answers.set(asked.id, answers.filter(Boolean));
  if (index >= 0) {
    // Continues after the question just answered, not after the furthest one reached. Answering
    // 812 at index 1 sets `next` to 2, so 813 follows; after 816 it is 6, the number of questions,
    // and the survey counts as answered.
    progress.next = index + 1;
  }
}

/**
 * Takes the id of the question to leave, not of the one to return to. From 813 at index 2, `next`
 * becomes 1 and 812 comes up again with its choices still ticked, since the answers are kept.
 */
export function goBack(progress: Progress, questionId: string | undefined): void {
  const index = progress.survey.questions.findIndex(({ id }) => String(id) === questionId);
  // Covers both an unknown id, at -1, and the first question, which has none before it. A survey
  // with a single question therefore always refuses.
  if (index < 1) {
    throw new Refused('survey.error.unknown_question');
  }
  progress.next = index - 1;
}

/**
 * Keeps the names of the texts as keys, so `describeSurvey` can spread them beside its own fields.
 */
const translate = (texts: Survey['texts'], language: Programme['language']) =>
  Object.fromEntries(Object.entries(texts).map(([name, wording]) => [name, wording[language]]));
