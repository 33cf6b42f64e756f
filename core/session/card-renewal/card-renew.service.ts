import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { asRecord, asText } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi } from '../../api/programme-api';
import { asMember } from '../member-reader';
import type { AuthenticatedUser, CardRenewNotice } from '../user.model';

/** The card has expired: nobody comes in with it before it is renewed. */
export const CARD_RENEW_MUST_RENEW = 'must-renew';
/** The card will expire soon. */
export const CARD_RENEW_ALERT_RENEWAL = 'alerting-must-renew';

export interface CardRenewRequest {
  /** The new card's number. */
  number: string;
  /** Stands in for the session that an expired card cannot have. */
  renewtoken?: string;
}

export interface CardRenewAnswer extends ApiAnswer {
  user: AuthenticatedUser;
  token: string;
}

/** Holds the latest notice about the member's card, and renews the card. */
@Injectable({ providedIn: 'root' })
export class CardRenewService {
  private readonly api = inject(ProgrammeApi);

  readonly displayCardRenewModal$ = new BehaviorSubject<CardRenewNotice | null>(null);

  /** Fails for every answer that brings no new session, the refusals with a success status included. */
  updateCard(data: CardRenewRequest): Observable<CardRenewAnswer> {
    const asRenewed = asRecord<CardRenewAnswer>({ token: asText, user: asMember }, 'token', 'user');
    return this.api.post('/:apiKey/user/renew', data, asRenewed);
  }
}
