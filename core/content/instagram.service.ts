/*
 * Requests the programme's feed and hands the answer on without giving it a type.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ProgrammeApi } from '../api/programme-api';

@Injectable({ providedIn: 'root' })
export class InstagramService {
  private readonly api = inject(ProgrammeApi);

  getTimelineMedias(): Observable<unknown> {
    // Turns null into undefined; other values pass unchanged.
    return this.api.get('/:apiKey/program/instagram/feed', (feed) => feed ?? undefined);
  }
}
