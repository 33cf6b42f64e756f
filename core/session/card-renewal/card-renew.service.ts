import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { asRecord, asText, type Reader } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { ProgrammeApi, sendOnce } from '../../api/programme-api';
import { asShortMember } from '../member-reader';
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

/** Without a new session, the member signs in again. */
export interface CardRenewAnswer extends ApiAnswer {
  user?: Partial<AuthenticatedUser>;
  token?: string;
}

const asRenewed: Reader<CardRenewAnswer> = (answer) =>
  asRecord<CardRenewAnswer>({ token: asText, user: asShortMember })(answer) ?? {};

const asNotice = asRecord<CardRenewNotice>({ step: asText, renewtoken: asText, alert: asText });

@Injectable({ providedIn: 'root' })
export class CardRenewService {
  private readonly api = inject(ProgrammeApi);

  readonly displayCardRenewModal$ = new BehaviorSubject<CardRenewNotice | null>(null);

  /**
   * Publishes the `renew` field of an answer. Without a notice, it is missing, a flag or an empty record.
   */
  announce(renew: unknown): void {
    this.displayCardRenewModal$.next(asNotice(renew) ?? null);
  }

  updateCard(data: CardRenewRequest): Observable<CardRenewAnswer> {
    return this.api.post('/:apiKey/user/renew', data, asRenewed, { context: sendOnce() });
  }
}
