import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

interface NamedPage {
  id: number;
  slug: string;
  name: string;
}

/** What the programme offers to somebody who has typed the beginning of a word. */
export interface PartnerAutocomplete {
  suggestions: readonly { id: number; value: string }[];
  hubs: { results: readonly NamedPage[] };
  partners: { results: readonly (NamedPage & { zipcode?: string; city?: string })[] };
}

@Injectable({ providedIn: 'root' })
export class SearchService {
  private readonly http = inject(HttpClient);

  /** At most `limit` of each kind. */
  autocomplete(keywords: string, { limit }: { limit: number }): Observable<PartnerAutocomplete> {
    return this.http.get<PartnerAutocomplete>('/:apiKey/partner/autocomplete', {
      params: { limit, keywords },
    });
  }
}
