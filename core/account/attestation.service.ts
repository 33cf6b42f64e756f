import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { injectFileAddress } from '../api/file-address';

@Injectable({ providedIn: 'root' })
export class AttestationService {
  private readonly http = inject(HttpClient);
  private readonly toAddress = injectFileAddress();

  /** Makes out a document that proves the membership, and gives its address: nobody else guesses it. */
  getAttestation(): Observable<string> {
    return this.http
      .post<string>('/:apiKey/user/attestation/get_as_b64', { encode: 'url' })
      .pipe(this.toAddress);
  }
}
