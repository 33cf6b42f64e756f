import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { refuseEmpty, type ApiAnswer } from '../api/api-answer';

/** Why somebody wants no more newsletters. */
export interface UnsubscribeReason {
  id: number;
  name: string;
}

/** Takes an address out of the programme's newsletter, whoever it belongs to. */
@Injectable({ providedIn: 'root' })
export class UnsubscribeService {
  private readonly http = inject(HttpClient);

  getReasons(): Observable<readonly UnsubscribeReason[]> {
    return this.http
      .get<readonly UnsubscribeReason[] | null>('/:apiKey/unsubscribes/reasons')
      .pipe(refuseEmpty());
  }

  saveUnsubscribe(
    email: string,
    reasons: readonly number[],
    recaptcha: string,
  ): Observable<ApiAnswer | null> {
    return this.http.post<ApiAnswer | null>('/:apiKey/unsubscribes', {
      email,
      reasons: reasons.length ? reasons : undefined,
      recaptcha,
    });
  }
}
