import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  map,
  Subject,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { AuthenticationService } from '../session/authentication.service';
import { asAccepted, asContent, asList, asOptional, asRecord, asText } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { ProgrammeApi } from '../api/programme-api';

const asEligibility = asRecord<{ eligible_states_to_edit: string[] }>({
  eligible_states_to_edit: asList(asText),
});
const asLink = asRecord<{ link: string }>();

/** Rights and state of the editors' toolbar. */
@Injectable({ providedIn: 'root' })
export class EntityInformationService {
  private readonly authentication = inject(AuthenticationService);
  private readonly api = inject(ProgrammeApi);

  /** Page types that the member may edit; null until known. */
  readonly eligibleStates$ = new BehaviorSubject<string[] | null>(null);
  /** Despite its name, about the member and not the page: true for every editor. */
  readonly isEditable$ = new BehaviorSubject(false);
  /** Emits before each page change. */
  readonly pageLeft$ = new Subject<void>();
  /** Text editing is switched on. */
  readonly isKVEditorOn$ = new BehaviorSubject(false);
  readonly editableParams = {
    state$: new BehaviorSubject(''),
    param$: new BehaviorSubject(''),
  };

  constructor() {
    this.eligibleStates$.subscribe((states) => this.isEditable$.next(!!states?.length));
  }

  /** Requests the rights after each sign-in, and clears them at sign-out. */
  getEligibleStates(): void {
    this.authentication.jwt$
      .pipe(
        distinctUntilChanged(),
        tap(() => this.forget()),
        switchMap((token) =>
          token
            ? // Members who cannot edit miss nothing.
              this.fetchEligibleStates().pipe(catchError(() => EMPTY))
            : EMPTY,
        ),
      )
      .subscribe((states) => this.eligibleStates$.next(states));
  }

  /** Whether texts can be edited right now. */
  checkKVEditor(): Observable<boolean> {
    return combineLatest([this.isEditable$, this.isKVEditorOn$]).pipe(
      map(([isEditable, isOn]) => isEditable && isOn),
    );
  }

  /** Link to the back office for a partner, product or payment. */
  getEditLink(state: string, param: string): Observable<string | null> {
    return this.api
      .get('/:apiKey/entity-information/get-entity-information', asContent(asOptional(asLink)), {
        params: { state, param },
      })
      .pipe(map((content) => content?.link ?? null));
  }

  saveText(key: string, value: string): Observable<ApiAnswer> {
    return this.api.post('/:apiKey/entity-information/save-text', { key, value }, asAccepted);
  }

  private fetchEligibleStates(): Observable<string[]> {
    return this.api
      .get('/:apiKey/entity-information/get-eligible-states', asContent(asEligibility))
      .pipe(map(({ eligible_states_to_edit: states }) => states));
  }

  private forget(): void {
    this.eligibleStates$.next(null);
    this.isKVEditorOn$.next(false);
  }
}
