import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { refuseUnless, type ApiAnswer } from '../../api/api-answer';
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
  private readonly http = inject(HttpClient);

  readonly displayCardRenewModal$ = new BehaviorSubject<CardRenewNotice | null>(null);

  /** Fails for every answer that brings no new session, the refusals with a success status included. */
  updateCard(data: CardRenewRequest): Observable<CardRenewAnswer> {
    return this.http
      .post<ApiAnswer & Partial<CardRenewAnswer>>('/:apiKey/user/renew', data)
      .pipe(refuseUnless((answer): answer is CardRenewAnswer => !!(answer?.token && answer.user)));
  }
}
