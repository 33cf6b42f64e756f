import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { combineLatest, map, take, type Observable } from 'rxjs';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';

@Injectable({ providedIn: 'root' })
export class AttestationService {
  private readonly apiUrl = inject(ENVIRONMENT).apiUrl;
  private readonly http = inject(HttpClient);
  private readonly settings = inject(SettingsService);

  /** Makes out a document that proves the membership, and gives its address: nobody else guesses it. */
  getAttestation(): Observable<string> {
    return combineLatest([
      this.settings.getApiKey().pipe(take(1)),
      this.http.post<string>('/:apiKey/user/attestation/get_as_b64', { encode: 'url' }),
    ]).pipe(map(([key, file]) => `${this.apiUrl}/fr/${key}/files/${file}`));
  }
}
