import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { asFlag, asNumber, asRecord, type Reader } from '../../api/answer-readers';
import type { ApiAnswer } from '../../api/api-answer';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi } from '../../api/programme-api';

/** Terms of use that wait for the member's consent. */
export interface PendingCgu {
  id: string | number;
  /** 0 for the member's own terms, 1 for those of his point of contact (the broker). */
  type: number;
  filename: string;
}

export interface CguStatus {
  isUpToDate?: boolean;
  cguToAccept?: readonly PendingCgu[];
}

const asPending = asRecord<PendingCgu>({ type: asNumber }, 'id', 'type', 'filename');

const asStatus = asRecord<CguStatus>({
  isUpToDate: asFlag,
  // A list, or a record by whatever key
  cguToAccept: (value) =>
    Object.values(value ?? {})
      .map(asPending)
      .filter((document) => document !== undefined),
});

const asConsent: Reader<ApiAnswer> = (answer) =>
  (answer as ApiAnswer | null)?.message === 'cgu.accepted.success'
    ? (answer as ApiAnswer)
    : undefined;

/** The terms of use: which of them the member still has to accept, and the acceptance. */
@Injectable({ providedIn: 'root' })
export class CguService {
  private readonly api = inject(ProgrammeApi);

  checkCgu(): Observable<CguStatus> {
    return this.api.get('/:apiKey/cgu/verify', asStatus);
  }

  acceptCgu(id: PendingCgu['id']): Observable<ApiAnswer> {
    return defer(() => this.api.post(`/:apiKey/cgu/accept/${pathSegment(id)}`, {}, asConsent));
  }
}
