/*
 * Offers the reasons for asking for a card and sends the request itself. Both calls go through
 * ProgrammeApi. The reasons are read with asReasons and then turned from an object into a list of
 * pairs, while the reply to a request is passed on as it was read.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import {
  asAccepted,
  asContent,
  asMap,
  asOptional,
  asRecord,
  asText,
} from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi } from '../../api/programme-api';

export interface AskCardReason {
  value: string;
  label: string;
}

/** Labels by value. A list has its indexes as values. */
const asReasons = asContent(
  asOptional(asRecord<{ reasons?: Record<string, string> }>({ reasons: asMap(asText) })),
);

@Injectable({ providedIn: 'root' })
export class AskCardService {
  private readonly api = inject(ProgrammeApi);

  /**
   * A reply without content or reasons gives an empty list. { "2": "Lost" } becomes [{ value: "2",
   * label: "Lost" }]. Keys that are whole numbers come first, in ascending order.
   */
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
