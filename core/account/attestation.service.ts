/*
 * Asks the API for the attestation with `encode: 'url'` in a POST and lets `asFileName` read the
 * answer, so a subscriber gets one plain string.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asFileName } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';

@Injectable({ providedIn: 'root' })
export class AttestationService {
  private readonly api = inject(ProgrammeApi);

  /** Gives the file name of the attestation. */
  downloadAttestationEncodedLink(): Observable<string> {
    return this.api.post('/:apiKey/user/attestation/get_as_b64', { encode: 'url' }, asFileName);
  }
}
