import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  finalize,
  map,
  ReplaySubject,
  Subject,
  switchMap,
  tap,
  timeout,
  type Observable,
} from 'rxjs';
import {
  asAccepted,
  asContent,
  asFlag,
  asId,
  asList,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import { sentEmail } from '../api/form-fields';
import { ProgrammeApi } from '../api/programme-api';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { AlertService } from '../screens/alerts/alert.service';
import { asMember } from '../session/member-reader';
import { GetUser, GetUserSuccess } from '../session/user.actions';
import type { AuthenticatedUser } from '../session/user.model';
import { selectJwt } from '../session/user.selectors';

/** Timeout of a save, in milliseconds: later saves wait for it. */
const SAVE_TIMEOUT = 30_000;

/** An opt-in of the programme */
export interface OptIn {
  id: number;
  /** Null before the first answer */
  accepted?: boolean | null;
  userWording?: string;
}

/** An opt-in of the member's point of contact (the broker) */
export interface PointOfContactOptIn {
  code: string;
  label: string;
  /** Null before the first answer */
  was_accepted?: boolean | null;
}

type PointOfContactAnswer = Pick<PointOfContactOptIn, 'code' | 'was_accepted'>;

const asOptIns = asList(asRecord<OptIn>({ id: asId, accepted: asFlag }, 'id'));
const asPointOfContactOptIns = asList(
  asRecord<PointOfContactOptIn>({ code: asText, was_accepted: asFlag }, 'code'),
);

/** Answer of the consent dialog; with an e-mail address if the member had none */
export interface OptInModalResult {
  accepted: boolean;
  email?: string | null;
}

/**
 * Reads and saves opt-ins. Saves are queued, so that the last answer wins, and continue after the member has
 * left the page.
 */
@Injectable({ providedIn: 'root' })
export class OptInService {
  private readonly alerts = inject(AlertService);
  private readonly api = inject(ProgrammeApi);
  private readonly store = inject(Store);

  private readonly saves = new Subject<Observable<unknown>>();
  private readonly pendingSaves = signal(0);

  /** While a save is pending, lists from the API may be out of date. */
  readonly isSaving = computed(() => this.pendingSaves() > 0);

  constructor() {
    this.store
      .select(selectJwt)
      .pipe(
        // Drops the queue with the session: its saves must not reach the next member.
        switchMap(() => {
          this.pendingSaves.set(0);
          return this.saves.pipe(concatMap((save$) => save$));
        }),
      )
      .subscribe();
  }

  listOptIns(): Observable<OptIn[]> {
    return this.api.get('/:apiKey/optins', asContent(asOptIns));
  }

  /** The list arrives with or without the usual envelope. */
  listPointOfContactOptIns(pocInternalId: string | number): Observable<PointOfContactOptIn[]> {
    const read: Reader<PointOfContactOptIn[]> = (answer) =>
      asPointOfContactOptIns(answer) ?? asContent(asPointOfContactOptIns)(answer);
    const params = { 'poc-internal-id': pocInternalId };
    return this.api.get('/:apiKey/optins/poc', read, { params });
  }

  /** Saves the newsletter consent; with an e-mail address for members without one. */
  updateOptIn(value: 0 | 1, email?: string | null): Observable<unknown> {
    return this.saveMember('/:apiKey/user/set_optin', { opt_in: value, ...emailField(email) });
  }

  /**
   * Saves changed opt-ins of the programme, and emits all. The API takes a missing one as refused, so the others are
   * sent too, as they are stored now: they may have changed in another tab or on another device.
   */
  updateDynamicOptIns(changes: readonly OptIn[]): Observable<OptIn[]> {
    return this.enqueue(
      this.listOptIns().pipe(
        map((stored) => merge(stored, changes, ({ id }) => id)),
        switchMap((optIns) => {
          const fields = optIns
            .filter(({ accepted }) => accepted === true)
            .map(({ id }, place) => [`optins[${place}]`, id]);
          return this.api
            .post('/:apiKey/optins/user', Object.fromEntries(fields), asAccepted)
            .pipe(map(() => optIns));
        }),
      ),
    );
  }

  /** The same for the opt-ins of the point of contact. Unanswered ones are not sent. */
  updatePointOfContactOptIns(
    pocInternalId: string | number,
    changes: readonly PointOfContactAnswer[],
  ): Observable<PointOfContactAnswer[]> {
    return this.enqueue(
      this.listPointOfContactOptIns(pocInternalId).pipe(
        map((stored) => merge<PointOfContactAnswer>(stored, changes, ({ code }) => code)),
        switchMap((optIns) => {
          const fields = optIns
            .filter(({ was_accepted }) => typeof was_accepted === 'boolean')
            .map(({ code, was_accepted }) => [`poc_opt_in_${code}`, was_accepted]);
          return this.api
            .post('/:apiKey/optins/poc', Object.fromEntries(fields), asAccepted)
            .pipe(map(() => optIns));
        }),
      ),
    );
  }

  /** Accepts the newsletter and all opt-ins of the programme. */
  acceptAllOptIns(email?: string | null): Observable<unknown> {
    return this.saveMember('/:apiKey/optins/accept-all', emailField(email));
  }

  declineAllOptIns(): Observable<unknown> {
    return this.saveMember('/:apiKey/optins/decline-all', null);
  }

  afterOptInModalClosed({ accepted, email }: OptInModalResult): void {
    this.track('OptinListFirstLogin', accepted ? 1 : null);
    if (!accepted) return;
    this.acceptAllOptIns(email).subscribe({ error: (error: unknown) => this.alerts.show(error) });
  }

  /** Tracks an answer. The id -1 stands for the newsletter. */
  track(source: string, optin: 0 | 1 | null, optinId = -1): void {
    const value = { source, optinId, optin };
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_optin, kValue: source, value }));
  }

  /** The answer is the updated member record, which replaces the one in the store. */
  private saveMember(path: string, fields: object | null): Observable<unknown> {
    const read: Reader<AuthenticatedUser | null> = (answer) => asContent(asMember)(answer) ?? null;
    return this.enqueue(
      this.api
        .post(path, fields, read)
        .pipe(tap((member) => this.store.dispatch(member ? GetUserSuccess(member) : GetUser()))),
    );
  }

  private enqueue<Answer>(request$: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const answer$ = new ReplaySubject<Answer>(1);
      this.pendingSaves.update((count) => count + 1);
      this.saves.next(
        request$.pipe(
          timeout(SAVE_TIMEOUT),
          tap({
            next: (answer) => answer$.next(answer),
            error: (error: unknown) => answer$.error(error),
          }),
          catchError(() => EMPTY),
          finalize(() => this.pendingSaves.update((count) => count - 1)),
        ),
      );
      return answer$;
    });
  }
}

const emailField = (email?: string | null): object => (email ? { email: sentEmail(email) } : {});

/** `changes` replace the entries with the same key. */
const merge = <Entry>(
  stored: readonly Entry[],
  changes: readonly Entry[],
  keyOf: (entry: Entry) => unknown,
): Entry[] => [...new Map([...stored, ...changes].map((entry) => [keyOf(entry), entry])).values()];
