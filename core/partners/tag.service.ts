import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asList, asNumber, asRecord } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import type { ProgramTag } from './partner.model';

const asTag = asRecord<ProgramTag>({ id: asNumber });

@Injectable({ providedIn: 'root' })
export class TagService {
  private readonly api = inject(ProgrammeApi);

  getProgramTags(): Observable<ProgramTag[]> {
    return this.api.get('/:apiKey/program/tags', asList(asTag));
  }
}
