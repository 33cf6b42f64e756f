import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class SavingsService {
  private readonly http = inject(HttpClient);

  /** What the member has saved in the programme's shops so far, in euros. */
  fetchTotalUserSavings(): Observable<number> {
    return this.http.get<number>('/:apiKey/user/savings/total');
  }
}
