/*
 * Asks whether a member has answered the register questions, fetches them and saves the answers.
 * Replies pass through readers that bring them into the shape of the model. A refusal of the first
 * two calls becomes a normal value, false or an empty list; saving has no such fallback, so its
 * caller has to handle a refusal.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { asAccepted, asId, asList, asNumber, asRecord, asText } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { orIfRefused } from '../../api/expected-refusal';
import { form } from '../../api/form-fields';
import { ProgrammeApi } from '../../api/programme-api';
import type { AuthenticatedUser } from '../../session/user.model';
import type {
  RegisterAnswerEntry,
  RegisterQuestion,
  RegisterQuestionAnswer,
} from './register-question.model';

const asAnswers = asList(asRecord<RegisterQuestionAnswer>({ id: asId, answer: asText }, 'id'));

/** A text question has "0" in place of its answers. */
const isList = (value: unknown) => typeof value === 'object' && value !== null;

const asQuestion = asRecord<RegisterQuestion>(
  {
    id: asId,
    // Anything that is not an object, such as null or a plain text, becomes "0", and so does a
    // list that cannot be read. isAnswerable() relies on this exact value.
    answer: (value) => (isList(value) && asAnswers(value)) || '0',
  },
  'id',
);

const asQuestions = asRecord<{ code?: number; content?: { questions: RegisterQuestion[] } }>({
  code: asNumber,
  content: asRecord<{ questions: RegisterQuestion[] }>({ questions: asList(asQuestion) }),
});

/** The API reports "not answered" and "no questions" as refusals. */
@Injectable({ providedIn: 'root' })
export class RegisterQuestionService {
  private readonly api = inject(ProgrammeApi);

  /**
   * Only the code 1 means yes. Another code or a missing one gives false, just like a refusal.
   */
  isAnswered({ id }: AuthenticatedUser): Observable<boolean> {
    const path = '/:apiKey/program/questions/register/answered';
    return this.api.post(path, form({ user_id: String(id) }), asAccepted).pipe(
      map(({ code }) => Number(code) === 1),
      orIfRefused(false),
    );
  }

  /**
   * Questions count only along with the code 1. { code: 0 } or a reply without content gives an
   * empty list.
   */
  getQuestions(): Observable<readonly RegisterQuestion[]> {
    return this.api.get('/:apiKey/program/questions/register', asQuestions).pipe(
      map(({ code, content }) => (code === 1 && content?.questions) || []),
      orIfRefused<RegisterQuestion[]>([]),
    );
  }

  saveAnswers(
    entries: readonly RegisterAnswerEntry[],
    { id }: AuthenticatedUser,
  ): Observable<ApiAnswer> {
    // The entries travel as JSON text in a single form field, next to the member's id.
    const body = form({ questions: JSON.stringify(entries), user_id: String(id) });
    return this.api.post('/:apiKey/program/questions/save', body, asAccepted);
  }
}
