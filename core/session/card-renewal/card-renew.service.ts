import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { asRecord, asText } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi } from '../../api/programme-api';
import { asMember } from '../member-reader';
import type { AuthenticatedUser, CardRenewNotice } from '../user.model';

/** The card has expired. The member cannot sign in. */
export const CARD_RENEW_MUST_RENEW = 'must-renew';
/** The card will expire soon. */
export const CARD_RENEW_ALERT_RENEWAL = 'alerting-must-renew';

export interface CardRenewRequest {
  /** Number of the new card */
  number: string;
  /** Authorizes the request of members who cannot sign in */
  renewtoken?: string;
}

export interface CardRenewAnswer extends ApiAnswer {
  user: AuthenticatedUser;
  token: string;
}

@Injectable({ providedIn: 'root' })
export class CardRenewService {
  private readonly api = inject(ProgrammeApi);

  readonly displayCardRenewModal$ = new BehaviorSubject<CardRenewNotice | null>(null);

  /** Returns a new session. */
  updateCard(data: CardRenewRequest): Observable<CardRenewAnswer> {
    const asRenewed = asRecord<CardRenewAnswer>({ token: asText, user: asMember }, 'token', 'user');
    return this.api.post('/:apiKey/user/renew', data, asRenewed);
  }
}
