import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { refuseEmpty } from '../../api/api-answer';
import type { Partner } from '../partner.model';

@Injectable({ providedIn: 'root' })
export class FavoritePartnerService {
  private readonly http = inject(HttpClient);

  /** The partners that the member has picked out, as lists hold them. */
  fetchUserFavorites(): Observable<readonly Partner[]> {
    return this.http
      .get<readonly Partner[] | null>('/:apiKey/favorite/partners')
      .pipe(refuseEmpty());
  }
}
