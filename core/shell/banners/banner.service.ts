import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, type Observable } from 'rxjs';

/** A notice for all members. Both texts may be keys of the catalogue. */
export interface ProgramAlert {
  title: string;
  message: string;
}

@Injectable({ providedIn: 'root' })
export class BannerService {
  private readonly http = inject(HttpClient);

  /** The room that the alert band takes at the top of the page, in pixels. */
  readonly bannerHeight$ = new BehaviorSubject(0);

  /** Gives nothing when the programme has nothing to say. */
  getAlert(): Observable<ProgramAlert> {
    return this.http
      .get<Partial<ProgramAlert> | null>('/:apiKey/program/alert')
      .pipe(filter((alert): alert is ProgramAlert => !!(alert?.title && alert.message)));
  }
}
