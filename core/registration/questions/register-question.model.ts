import type { InputTypes } from '../../forms/input-types';

export interface RegisterQuestionAnswer {
  id: number;
  /** The first answer's type is the type of the question. */
  type: `${InputTypes}`;
  answer: string;
}

export interface RegisterQuestion {
  id: number;
  question: string;
  /** "0" for a text without answers */
  answer: readonly RegisterQuestionAnswer[] | '0';
}

/** An answer in the format of the API */
export type RegisterAnswerEntry =
  | { question_id: number; answers: number | null }
  | { question_id: number; answers: number[] }
  | { question_id: number; answer_id: number; answers: string | null };
