import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import {
  asAccepted,
  asContent,
  asFlag,
  asList,
  asNumber,
  asRecord,
  type Reader,
} from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { ProgrammeApi } from '../api/programme-api';

/** A partner that a member recommends to the programme. */
export interface Wish {
  name: string;
  /** The partner's activity */
  desc: string;
  /** A photo as data URL, with the position of the device */
  picture: string | null;
  latitude: number | null;
  longitude: number | null;
  address?: string;
  zipcode?: string;
  city?: string;
}

/** A wish that the programme has received. */
export interface Recommendation {
  name: string;
  address?: string;
  /** Processing state, from 1 to 4 */
  state?: number | null;
  /** Text key of the state */
  stateKey?: string;
  date?: { date: string };
}

export interface RecommendationList {
  recommendations: readonly Recommendation[];
  /** The programme limits the number of wishes. */
  isAllowedToRecommend: boolean;
}

/** One without name and address is an empty line. */
const asRecommendation: Reader<Recommendation> = (value) => {
  const wish = asRecord<Recommendation>({ state: asNumber })(value);
  return wish?.name || wish?.address ? wish : undefined;
};

const asWishList = asRecord<RecommendationList>({
  recommendations: asList(asRecommendation),
  isAllowedToRecommend: asFlag,
});

@Injectable({ providedIn: 'root' })
export class MakeAWishService {
  private readonly api = inject(ProgrammeApi);

  makeAWish(wish: Wish): Observable<ApiAnswer> {
    const { name, desc, picture, latitude, longitude, address, zipcode, city } = wish;
    const fields = { name, desc, picture, latitude, longitude, address, zipcode, city };
    return this.api.post('/:apiKey/recommandation/add', fields, asAccepted);
  }

  getWishList(): Observable<RecommendationList> {
    return this.api.get('/:apiKey/recommandation/list', asContent(asWishList)).pipe(
      map(({ recommendations, isAllowedToRecommend }) => ({
        // Missing or null means no.
        isAllowedToRecommend: !!isAllowedToRecommend,
        recommendations: recommendations.map((wish) => ({
          ...wish,
          stateKey: wish.state ? `ZELBO.make_a_wish.account.state_${wish.state}` : undefined,
        })),
      })),
    );
  }
}
