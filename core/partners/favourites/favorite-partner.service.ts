/*
 * Fetches the member's favourite partners and uses the answer to bring the changes kept in
 * `FavoriteService` up to date.
 */
import { inject, Injectable } from '@angular/core';
import { tap, type Observable } from 'rxjs';
import { asList } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { asPartner } from '../partner-answers';
import type { Partner } from '../partner.model';
import { FavoriteService } from './favorite.service';

@Injectable({ providedIn: 'root' })
export class FavoritePartnerService {
  private readonly api = inject(ProgrammeApi);
  private readonly favorites = inject(FavoriteService);

  /**
   * The correction runs before the caller receives the list. It doesn't fill `favorites$`.
   */
  fetchUserFavorites(): Observable<readonly Partner[]> {
    return this.api
      .get('/:apiKey/favorite/partners', asList(asPartner))
      .pipe(tap((partners) => this.favorites.correct(partners)));
  }
}
