import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ProgramTag } from './partner.model';

@Injectable({ providedIn: 'root' })
export class TagService {
  private readonly http = inject(HttpClient);

  getProgramTags(): Observable<ProgramTag[]> {
    return this.http.get<ProgramTag[]>('/:apiKey/program/tags');
  }
}
