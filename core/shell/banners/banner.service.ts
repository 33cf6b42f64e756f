import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { asOptional, asRecord } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';

/** An alert for all members. Both texts may be translation keys. */
export interface ProgramAlert {
  title: string;
  message: string;
}

@Injectable({ providedIn: 'root' })
export class BannerService {
  private readonly api = inject(ProgrammeApi);

  /** Height of the alert, in pixels */
  readonly bannerHeight$ = new BehaviorSubject(0);

  /** Never emits if there is no alert. */
  getAlert(): Observable<ProgramAlert> {
    return this.api
      .get('/:apiKey/program/alert', asOptional(asRecord<Partial<ProgramAlert>>()))
      .pipe(filter((alert): alert is ProgramAlert => !!(alert?.title && alert.message)));
  }
}
