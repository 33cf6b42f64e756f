/*
 * Loads the reasons a reader can choose from and sends the unsubscription. The answer readers
 * check both responses, so callers handle typed values or an error.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asAccepted, asId, asList, asRecord } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { sentEmail } from '../api/form-fields';
import { ProgrammeApi } from '../api/programme-api';

export interface UnsubscribeReason {
  id: number;
  name: string;
}

const asReason = asRecord<UnsubscribeReason>({ id: asId }, 'id', 'name');

/** Unsubscribes an e-mail address from the programme's newsletter. */
@Injectable({ providedIn: 'root' })
export class UnsubscribeService {
  private readonly api = inject(ProgrammeApi);

  getReasons(): Observable<readonly UnsubscribeReason[]> {
    return this.api.get('/:apiKey/unsubscribes/reasons', asList(asReason));
  }

  saveUnsubscribe(
    email: string,
    reasons: readonly number[],
    recaptcha: string,
  ): Observable<ApiAnswer> {
    // `[3, 8]` is sent as `reasons[0]=3` and `reasons[1]=8`, with the brackets escaped. An empty
    // list is replaced by undefined, which drops the field; an empty array would leave a bare `&`
    // in the body.
    const fields = {
      email: sentEmail(email),
      reasons: reasons.length ? reasons : undefined,
      recaptcha,
    };
    return this.api.post('/:apiKey/unsubscribes', fields, asAccepted);
  }
}
