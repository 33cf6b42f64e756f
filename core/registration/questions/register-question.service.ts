import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../api/api-answer';
import { form } from '../../api/form-fields';
import type { AuthenticatedUser } from '../../session/user.model';
import type { RegisterAnswerEntry, RegisterQuestion } from './register-question.model';

/** The questions to new members, and their answers. */
@Injectable({ providedIn: 'root' })
export class RegisterQuestionService {
  private readonly http = inject(HttpClient);

  isAnswered({ id }: AuthenticatedUser): Observable<boolean> {
    return this.http
      .post<ApiAnswer | null>(
        '/:apiKey/program/questions/register/answered',
        form({ user_id: String(id) }),
      )
      .pipe(map((answer) => answer?.code === 1));
  }

  getQuestions(): Observable<readonly RegisterQuestion[]> {
    return this.http
      .get<ApiAnswer<{ questions?: RegisterQuestion[] }> | null>(
        '/:apiKey/program/questions/register',
      )
      .pipe(map((answer) => (answer?.code === 1 && answer.content?.questions) || []));
  }

  saveAnswers(
    entries: readonly RegisterAnswerEntry[],
    { id }: AuthenticatedUser,
  ): Observable<ApiAnswer | null> {
    return this.http.post<ApiAnswer | null>(
      '/:apiKey/program/questions/save',
      form({ questions: JSON.stringify(entries), user_id: String(id) }),
    );
  }
}
