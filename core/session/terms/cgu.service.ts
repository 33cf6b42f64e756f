import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { refuseEmpty, type ApiAnswer } from '../../api/api-answer';
import { pathSegment } from '../../api/path-segment';

/** Terms of use that wait for the member's consent. */
export interface PendingCgu {
  id: string | number;
  /** 0 for the member's own terms, 1 for those of his point of contact (the broker). */
  type: number;
  filename: string;
}

export interface CguStatus {
  isUpToDate?: boolean;
  /** A list, or a record by whatever key. */
  cguToAccept?: readonly PendingCgu[] | Readonly<Record<string, PendingCgu>> | null;
}

/** The answer's `message` when the API has taken note of a consent. */
export const CGU_ACCEPTED = 'cgu.accepted.success';

/** The terms of use: which of them the member still has to accept, and the acceptance. */
@Injectable({ providedIn: 'root' })
export class CguService {
  private readonly http = inject(HttpClient);

  checkCgu(): Observable<CguStatus> {
    return this.http.get<CguStatus | null>('/:apiKey/cgu/verify').pipe(refuseEmpty());
  }

  acceptCgu(id: PendingCgu['id']): Observable<ApiAnswer> {
    return defer(() => this.http.post<ApiAnswer>(`/:apiKey/cgu/accept/${pathSegment(id)}`, {}));
  }
}
