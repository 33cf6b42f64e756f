import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../api/api-answer';

/** Why a member needs another card. */
export interface AskCardReason {
  value: string;
  label: string;
}

@Injectable({ providedIn: 'root' })
export class AskCardService {
  private readonly http = inject(HttpClient);

  getReasons(): Observable<AskCardReason[]> {
    return this.http
      .get<ApiAnswer<{ reasons?: Record<string, string> }> | null>(
        '/:apiKey/card/ask-card/get-reasons',
      )
      .pipe(
        map((answer) =>
          Object.entries(answer?.content?.reasons ?? {}).map(([value, label]) => ({
            value,
            label,
          })),
        ),
      );
  }

  /** Fields that nobody has touched stay out of the request. */
  askCard(values: Readonly<Record<string, unknown>>): Observable<ApiAnswer | null> {
    return this.http.post<ApiAnswer | null>('/:apiKey/card/ask-card/ask', { ask: values });
  }
}
