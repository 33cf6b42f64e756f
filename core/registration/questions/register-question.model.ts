import type { InputTypes } from '../../forms/input-types';

export interface RegisterQuestionAnswer {
  id: number;
  /** That of the first answer is the kind of the whole question. */
  type: `${InputTypes}`;
  answer: string;
}

/** What a programme asks its new members. */
export interface RegisterQuestion {
  id: number;
  question: string;
  /** "0" marks a question that is only there to be read. */
  answer: readonly RegisterQuestionAnswer[] | '0';
}

/** An answered question, as the API takes it. */
export type RegisterAnswerEntry =
  | { question_id: number; answers: number | null }
  | { question_id: number; answers: number[] }
  | { question_id: number; answer_id: number; answers: string | null };
