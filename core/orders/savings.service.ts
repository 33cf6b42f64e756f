import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asNumber } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';

@Injectable({ providedIn: 'root' })
export class SavingsService {
  private readonly api = inject(ProgrammeApi);

  /** The member's total savings in the programme's shops, in euros. */
  fetchTotalUserSavings(): Observable<number> {
    // The API says null before the first order.
    return this.api.get('/:apiKey/user/savings/total', (total) => asNumber(total ?? 0));
  }
}
