import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map, skip, skipWhile, type Observable } from 'rxjs';
import { asAccepted, asContent, asList, asOptional, asRecord } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { selectJwt } from '../../session/user.selectors';
import { asPartner } from '../partner-answers';
import type { Partner } from '../partner.model';
import { PartnerService } from '../partner.service';

/** What lists and pages of partners have in common, as far as a favourite is concerned. */
export interface MarkedPartner {
  id: number;
  slug: string;
  name: string;
  is_favorite?: boolean;
}

/** The partners that a member has picked out. */
@Injectable({ providedIn: 'root' })
export class FavoriteService {
  private readonly api = inject(ProgrammeApi);

  /** Those known so far: what was fetched, and what was marked since. */
  readonly favorites$ = new BehaviorSubject<readonly MarkedPartner[]>([]);

  constructor() {
    inject(Store)
      .select(selectJwt)
      .pipe(skip(1))
      .subscribe(() => this.favorites$.next([]));
  }

  isUserFavoritePartner(partner: MarkedPartner | null | undefined): Observable<boolean> {
    return this.favorites$.pipe(map((favorites) => favorites.some(({ id }) => id === partner?.id)));
  }

  /** Waits for a first favourite. */
  getFavorites(): Observable<readonly MarkedPartner[]> {
    return this.favorites$.pipe(skipWhile(({ length }) => !length));
  }

  /** Fills `favorites$`. A failure leaves it as it was. */
  getUserFavoritePartners(): void {
    const asResults = asRecord<{ results: Partner[] }>({ results: asList(asPartner) });
    this.api.post('/:apiKey/user/favoris/list', {}, asContent(asOptional(asResults))).subscribe({
      next: (content) => {
        const partners = content?.results ?? [];
        this.favorites$.next(partners.map(PartnerService.transformPartnerToPartnerThumbnail));
      },
      error: () => undefined,
    });
  }

  toggleFavorite(action: 'add' | 'remove', slug: string): Observable<unknown> {
    return this.api.post(`/:apiKey/user/favoris/${action}`, { partner_slug: slug }, asAccepted);
  }
}
