import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, map, skip, skipWhile, type Observable } from 'rxjs';
import { asAccepted, asContent, asList, asOptional, asRecord } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { selectJwt } from '../../session/user.selectors';
import { asPartner } from '../partner-answers';
import type { Partner } from '../partner.model';
import { PartnerService } from '../partner.service';

/** The fields that list records and page records share */
export interface MarkedPartner {
  id: number;
  slug: string;
  name: string;
  is_favorite?: boolean;
}

/** The member's favourite partners. */
@Injectable({ providedIn: 'root' })
export class FavoriteService {
  private readonly api = inject(ProgrammeApi);

  /** By partner id: added (true) or removed (false) since the partner records were loaded */
  private readonly changes = signal<ReadonlyMap<number, boolean>>(new Map());

  /** Empty until `getUserFavoritePartners()`; updated by every heart. */
  readonly favorites$ = new BehaviorSubject<readonly MarkedPartner[]>([]);

  constructor() {
    inject(Store)
      .select(selectJwt)
      .pipe(skip(1))
      .subscribe(() => {
        this.changes.set(new Map());
        this.favorites$.next([]);
      });
  }

  /** Reads a signal: all hearts of a partner agree, whichever record they show. */
  isFavorite(partner: MarkedPartner): boolean {
    return this.changes().get(partner.id) ?? !!partner.is_favorite;
  }

  /** Records a change that the API has accepted. */
  keep(partner: MarkedPartner, isFavorite: boolean): void {
    this.changes.update((changes) => new Map(changes).set(partner.id, isFavorite));
    const others = this.favorites$.value.filter(({ id }) => id !== partner.id);
    this.favorites$.next(isFavorite ? [...others, { ...partner, is_favorite: true }] : others);
  }

  /** The API's list of favourites corrects changes that were undone in another tab or on another device. */
  correct(favorites: readonly MarkedPartner[]): void {
    const ids = new Set(favorites.map(({ id }) => id));
    this.changes.update((changes) => new Map([...changes.keys()].map((id) => [id, ids.has(id)])));
  }

  isUserFavoritePartner(partner: MarkedPartner | null | undefined): Observable<boolean> {
    return this.favorites$.pipe(map((favorites) => favorites.some(({ id }) => id === partner?.id)));
  }

  /** Emits nothing until there is a first favourite. */
  getFavorites(): Observable<readonly MarkedPartner[]> {
    return this.favorites$.pipe(skipWhile(({ length }) => !length));
  }

  /** Fills `favorites$`. Errors are ignored. */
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
