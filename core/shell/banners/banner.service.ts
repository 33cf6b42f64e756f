import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { asOptional, asRecord } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';

/** A notice for all members. Both texts may be keys of the catalogue. */
export interface ProgramAlert {
  title: string;
  message: string;
}

@Injectable({ providedIn: 'root' })
export class BannerService {
  private readonly api = inject(ProgrammeApi);

  /** The room that the alert band takes at the top of the page, in pixels. */
  readonly bannerHeight$ = new BehaviorSubject(0);

  /** Gives nothing when the programme has nothing to say. */
  getAlert(): Observable<ProgramAlert> {
    return this.api
      .get('/:apiKey/program/alert', asOptional(asRecord<Partial<ProgramAlert>>()))
      .pipe(filter((alert): alert is ProgramAlert => !!(alert?.title && alert.message)));
  }
}
