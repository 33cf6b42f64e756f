import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  defer,
  EMPTY,
  filter,
  finalize,
  NEVER,
  share,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  type Observable,
} from 'rxjs';
import { asAccepted, asList, asNumber, asRecord, asText } from '../api/answer-readers';
import { answerOf } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import { duringSession } from '../session/during-session';
import { selectMemberToken } from '../session/user.selectors';

export interface RewardPointsBalance {
  value: number;
}

/** Points that the member has earned or given. */
export interface RewardPointsHistoryItem {
  /** What they were for: several kinds are joined by " - ". */
  title: string;
  /** Negative where the member has given them */
  points: number;
  /** "2026-08-12 10:00:00" */
  date: string;
}

const asBalance = asRecord<RewardPointsBalance>({ value: asNumber }, 'value');
const asHistoryItem = asRecord<RewardPointsHistoryItem>(
  { title: (title) => asText(title) ?? '', points: asNumber },
  'points',
);

/** Whether points were refused because the member has too few. */
export const isShortOfPoints = (failure: unknown): boolean =>
  answerOf(failure)?.message_code === 'user.rewardpoints.burn.not_enought_points';

const BALANCE = '/:apiKey/reward-points/get-points';
/** As the provider of the points counts it now */
const BALANCE_NOW = `${BALANCE}/force`;

/** The signed-in member's reward points. */
@Injectable({ providedIn: 'root' })
export class RewardPointsService {
  private readonly api = inject(ProgrammeApi);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  private readonly token$ = this.store.select(selectMemberToken);
  private readonly reads$ = new Subject<string>();
  private readonly burns = new Map<string, Observable<unknown>>();

  /** The balance; null until it is known, and while nobody is signed in. */
  readonly points$ = new BehaviorSubject<RewardPointsBalance | null>(null);

  constructor() {
    // A balance belongs to its member, and the latest read alone knows of the last points given.
    this.token$
      .pipe(
        switchMap((token) =>
          (token ? this.reads$.pipe(switchMap((path) => this.read(path))) : NEVER).pipe(
            startWith(null),
          ),
        ),
      )
      .subscribe((balance) => this.points$.next(balance));
  }

  /** Reads the balance when somebody signs in and after every page, from now on. */
  initPointsFetching(): void {
    const pages$ = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    combineLatest([this.token$, pages$.pipe(startWith(null))])
      .pipe(filter(([token]) => !!token))
      .subscribe(() => this.fetchPoints(true));
  }

  /** Reads the balance again; with `force`, the provider of the points counts it anew. */
  fetchPoints(force = false): void {
    this.reads$.next(force ? BALANCE_NOW : BALANCE);
  }

  /** Asks the provider for the balance, which `points$` then has too. Fails if it cannot be read. */
  readBalance(): Observable<RewardPointsBalance> {
    return this.api.get(BALANCE_NOW, asBalance).pipe(
      duringSession(this.store),
      tap((balance) => this.points$.next(balance)),
    );
  }

  /** Whether the member can give as many. While the balance is unknown, the API decides. */
  covers(points: number): boolean {
    const balance = this.points$.value?.value;
    return balance === undefined || balance >= points;
  }

  /** What the member has earned and given, as the API orders it. */
  getHistoric(): Observable<readonly RewardPointsHistoryItem[]> {
    return this.api.get('/:apiKey/reward-points/get-historic', asList(asHistoryItem));
  }

  /** Gives the points that an offer asks for. */
  burnOfferPoints({ id }: { id: number }): Observable<unknown> {
    return this.burn(`/:apiKey/reward-points/burn/${pathSegment(id)}`);
  }

  /** Gives the points that the discounts of the main cart cost. */
  burnCartPoints(): Observable<unknown> {
    return this.burn('/:apiKey/reward-points/burn-cart');
  }

  /**
   * Whoever confirms again before the answer has come joins the request that is under way: points are
   * taken once. None are taken after a sign-out: this ends without a value.
   */
  private burn(path: string): Observable<unknown> {
    return defer(() => {
      const burn$ =
        this.burns.get(path) ??
        this.token$.pipe(
          take(1),
          filter(Boolean),
          switchMap(() => this.api.post(path, {}, asAccepted, { context: sendOnce() })),
          duringSession(this.store),
          finalize(() => this.burns.delete(path)),
          share(),
        );
      this.burns.set(path, burn$);
      return burn$;
    });
  }

  /** A balance that cannot be read now comes with the next page. */
  private read(path: string): Observable<RewardPointsBalance> {
    return this.api.get(path, asBalance).pipe(
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        return EMPTY;
      }),
    );
  }
}
