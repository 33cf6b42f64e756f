import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { asAccepted, asContent, asOptional, asRecord } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi } from '../../api/programme-api';

/** Why a member needs another card. */
export interface AskCardReason {
  value: string;
  label: string;
}

/** By their values */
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

  /** Fields that nobody has touched stay out of the request. */
  askCard(values: Readonly<Record<string, unknown>>): Observable<ApiAnswer> {
    return this.api.post('/:apiKey/card/ask-card/ask', { ask: values }, asAccepted);
  }
}
