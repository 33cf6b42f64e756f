/*
 * Asks new members a few questions and keeps what they answer. The questions are read without a
 * login and sent in the programme's language, while saving and checking belong to the logged-in
 * member. Questions and answers live in separate state slices, and the saved answers are not
 * checked against the questions.
 */
import { api, envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { Programme } from '../programmes';
import { Route } from '../route';
import { Slice } from '../state';

/**
 * Requires a text for each programme language, so adding a language to Programme makes the
 * compiler point at every incomplete question.
 */
type Wording = Record<Programme['language'], string>;

interface Question {
  /**
   * Also the base of the answer ids: question 31 has answers 310 to 313. An eleventh answer would
   * get 320, the first id of question 32.
   */
  readonly id: number;
  readonly wording: Wording;
  readonly type: 'checkbox' | 'radio' | 'text';
  /**
   * The text question has a single entry, its label, which is sent in the same shape as a choice.
   */
  readonly answers: readonly Wording[];
}

/** Questions to new members. Journeys may remove them. */
export const registerQuestions = new Slice((): Question[] => [
  {
    id: 31,
    wording: {
      fr: 'Qu’aimez-vous faire quand vous avez du temps ?',
      nl: 'Wat doet u graag als u tijd hebt?',
    },
    type: 'checkbox',
    answers: [
      { fr: 'Bien manger', nl: 'Lekker eten' },
      { fr: 'Partir en week-end', nl: 'Een weekend weg' },
      { fr: 'Aller au cinéma', nl: 'Naar de film gaan' },
      { fr: 'Bouger dehors', nl: 'Buiten bewegen' },
    ],
  },
  {
    id: 32,
    wording: {
      fr: 'Avec qui sortez-vous le plus souvent ?',
      nl: 'Met wie gaat u meestal op stap?',
    },
    type: 'radio',
    answers: [
      { fr: 'En famille', nl: 'Met mijn gezin' },
      { fr: 'À deux', nl: 'Met z’n tweeën' },
      { fr: 'Entre amis', nl: 'Met vrienden' },
    ],
  },
  {
    id: 33,
    wording: {
      fr: 'Quelle enseigne aimeriez-vous trouver au Club ?',
      nl: 'Welke winkel zou u graag in de Club zien?',
    },
    type: 'text',
    answers: [{ fr: 'Nom de l’enseigne', nl: 'Naam van de winkel' }],
  },
]);

/** Answers by member id, as received. */
export const registerAnswers = new Slice(() => new Map<number, unknown>());

/**
 * An answer's value is its position in the list, so reordering answers changes what a saved value
 * refers to. The answered route gives code 1 once the member has saved something and 0 before
 * that.
 */
export const routes: Route[] = [
  api('GET', '/:language/:key/program/questions/register', ({ programme }, state) =>
    envelope({
      questions: registerQuestions.of(state).map(({ id, wording, type, answers }) => ({
        id,
        question: wording[programme.language],
        answer: answers.map((answer, index) => ({
          id: id * 10 + index,
          type,
          answer: answer[programme.language],
          value: index,
        })),
      })),
    }),
  ),
  memberApi('POST', '/:language/:key/program/questions/register/answered', (call, state) =>
    envelope(null, 'success', {
      code: registerAnswers.of(state).has(call.member.record.id) ? 1 : 0,
    }),
  ),
  memberApi('POST', '/:language/:key/program/questions/save', ({ body, member }, state) => {
    const questions = field(body, 'questions');
    // The user id in the form must be that of the logged-in member. A missing one becomes NaN,
    // which equals no id, and is refused as well.
    if (!questions || Number(field(body, 'user_id')) !== member.record.id) {
      return refusal(400, 'user.error.missing_parameter');
    }
    // The questions field holds JSON text and is stored parsed. A second save replaces the first.
    registerAnswers.of(state).set(member.record.id, JSON.parse(questions));
    return envelope(null);
  }),
];
