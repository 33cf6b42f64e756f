import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { asAccepted, asContent, asOptional, asRecord } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi } from '../../api/programme-api';

export interface AskCardReason {
  value: string;
  label: string;
}

/** Labels by value */
type Reasons = Record<string, string>;

const asReasons = asContent(
  asOptional(asRecord<{ reasons?: Reasons }>({ reasons: asRecord<Reasons>() })),
);

@Injectable({ providedIn: 'root' })
export class AskCardService {
  private readonly api = inject(ProgrammeApi);

  getReasons(): Observable<AskCardReason[]> {
    return this.api
      .get('/:apiKey/card/ask-card/get-reasons', asReasons)
      .pipe(
        map((content) =>
          Object.entries(content?.reasons ?? {}).map(([value, label]) => ({ value, label })),
        ),
      );
  }

  /** Fields with the value null are not sent. */
  askCard(values: Readonly<Record<string, unknown>>): Observable<ApiAnswer> {
    return this.api.post('/:apiKey/card/ask-card/ask', { ask: values }, asAccepted);
  }
}
