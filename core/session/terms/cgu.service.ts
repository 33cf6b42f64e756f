/*
 * Asks the API whether the member's terms are up to date and records the acceptance of one
 * document. The readers turn raw answers into the types that the guard and the acceptance page
 * use.
 */
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { asFlag, asList, asNumber, asRecord, type Reader } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi } from '../../api/programme-api';

/** Terms of use to accept */
export interface PendingCgu {
  id: string | number;
  /** 1: for the broker; otherwise, for members */
  type?: number;
  filename?: string;
}

/**
 * Compare the flag with `false`: if it is missing, the guard blocks the route, but the acceptance
 * page reports that all is up to date.
 */
export interface CguStatus {
  isUpToDate?: boolean;
  cguToAccept?: readonly PendingCgu[];
}

const asPending = asRecord<PendingCgu>({ type: asNumber }, 'id');

const asStatus = asRecord<CguStatus>({
  isUpToDate: asFlag,
  // The API sends a list, or an object with any keys.
  cguToAccept: (value) => asList(asPending)(Object.values(value ?? {})),
});

/**
 * Looks for the success code in both fields, as either may carry it. Null and other answers give
 * undefined.
 */
const asConsent: Reader<ApiAnswer> = (value) => {
  const answer = value as ApiAnswer | null;
  return answer && [answer.message, answer.message_code].includes('cgu.accepted.success')
    ? answer
    : undefined;
};

@Injectable({ providedIn: 'root' })
export class CguService {
  private readonly api = inject(ProgrammeApi);

  checkCgu(): Observable<CguStatus> {
    return this.api.get('/:apiKey/cgu/verify', asStatus);
  }

  acceptCgu(id: PendingCgu['id']): Observable<ApiAnswer> {
    // With `defer`, an error thrown while the path is built reaches the subscriber as a failed
    // request.
    return defer(() => this.api.post(`/:apiKey/cgu/accept/${pathSegment(id)}`, {}, asConsent));
  }
}
