import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map, skip, skipWhile, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../api/api-answer';
import { selectJwt } from '../../session/user.selectors';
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
  private readonly http = inject(HttpClient);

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
    this.http
      .post<ApiAnswer<{ results?: (Partner | null)[] }>>('/:apiKey/user/favoris/list', {})
      .subscribe({
        next: ({ content }) => {
          const partners = (content?.results ?? []).filter((partner) => partner !== null);
          this.favorites$.next(partners.map(PartnerService.transformPartnerToPartnerThumbnail));
        },
        error: () => undefined,
      });
  }

  toggleFavorite(action: 'add' | 'remove', slug: string): Observable<ApiAnswer | null> {
    return this.http.post<ApiAnswer | null>(`/:apiKey/user/favoris/${action}`, {
      partner_slug: slug,
    });
  }
}
