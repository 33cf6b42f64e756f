/*
 * Loads the programme's tags, reading each entry with asTag. The service keeps no copy, so callers
 * hold the result themselves.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asList } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import { asTag } from './partner-answers';
import type { ProgramTag } from './partner.model';

@Injectable({ providedIn: 'root' })
export class TagService {
  private readonly api = inject(ProgrammeApi);

  getProgramTags(): Observable<ProgramTag[]> {
    return this.api.get('/:apiKey/program/tags', asList(asTag));
  }
}
