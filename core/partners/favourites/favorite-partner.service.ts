import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asList } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { asPartner } from '../partner-answers';
import type { Partner } from '../partner.model';

@Injectable({ providedIn: 'root' })
export class FavoritePartnerService {
  private readonly api = inject(ProgrammeApi);

  fetchUserFavorites(): Observable<readonly Partner[]> {
    return this.api.get('/:apiKey/favorite/partners', asList(asPartner));
  }
}
