import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** What the editors' toolbar knows of the page: whether this visitor may edit it, and what it shows. */
@Injectable({ providedIn: 'root' })
export class EntityInformationService {
  private readonly http = inject(HttpClient);

  /** Kinds of page that this visitor may edit; null until the API has answered. */
  readonly eligibleStates$ = new BehaviorSubject<string[] | null>(null);
  readonly isEditable$ = new BehaviorSubject(false);
  readonly editableParams = {
    state$: new BehaviorSubject(''),
    param$: new BehaviorSubject(''),
  };

  getEligibleStates(): void {
    this.http
      .get<{
        content: { eligible_states_to_edit: string[] };
      }>('/:apiKey/entity-information/get-eligible-states')
      .subscribe({
        next: ({ content }) => this.eligibleStates$.next(content.eligible_states_to_edit),
        // Visitors who cannot edit miss nothing.
        error: () => undefined,
      });
  }
}
