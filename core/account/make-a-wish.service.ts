import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { refuseEmpty, type ApiAnswer } from '../api/api-answer';

/** A partner that a member would like to find in the programme, as the member describes it. */
export interface Wish {
  name: string;
  /** What the partner does */
  desc: string;
  /** A photo as data address, and where it was taken */
  picture: string | null;
  latitude: number | null;
  longitude: number | null;
  address?: string;
  zipcode?: string;
  city?: string;
}

/** The same once the programme has it. */
export interface Recommendation {
  name: string;
  address?: string;
  /** How far the programme is with it */
  state: number;
  /** Key of the words for the state */
  stateKey: string;
  date?: { date: string };
}

export interface RecommendationList {
  recommendations: readonly Recommendation[];
  /** The programme alone decides how many wishes a member has. */
  isAllowedToRecommend: boolean;
}

/** Partners that members recommend to the programme. */
@Injectable({ providedIn: 'root' })
export class MakeAWishService {
  private readonly http = inject(HttpClient);

  makeAWish(wish: Wish): Observable<ApiAnswer | null> {
    const { name, desc, picture, latitude, longitude, address, zipcode, city } = wish;
    return this.http.post<ApiAnswer | null>('/:apiKey/recommandation/add', {
      ...{ name, desc, picture, latitude, longitude },
      ...{ address, zipcode, city },
    });
  }

  /** What the member has recommended so far. */
  getWishList(): Observable<RecommendationList> {
    return this.http
      .get<ApiAnswer<Partial<RecommendationList>> | null>('/:apiKey/recommandation/list')
      .pipe(
        map((answer) => answer?.content),
        refuseEmpty(),
        map(({ recommendations, isAllowedToRecommend }) => ({
          isAllowedToRecommend: !!isAllowedToRecommend,
          recommendations: (recommendations ?? []).map((wish) => ({
            ...wish,
            stateKey: `ZELBO.make_a_wish.account.state_${wish.state}`,
          })),
        })),
      );
  }
}
