import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class InstagramService {
  private readonly http = inject(HttpClient);

  /** The programme's latest posts, as the network describes them. */
  getTimelineMedias(): Observable<unknown> {
    return this.http.get('/:apiKey/program/instagram/feed');
  }
}
