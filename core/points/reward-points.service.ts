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
  firstValueFrom,
  NEVER,
  of,
  share,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  timeout,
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

/** Points earned or spent */
export interface RewardPointsHistoryItem {
  /** Reasons, joined by " - " */
  title: string;
  /** Negative for points spent */
  points?: number | null;
  /** "2026-08-12 10:00:00" */
  date?: string | null;
}

const asBalance = asRecord<RewardPointsBalance>({ value: asNumber }, 'value');
const asHistoryItem = asRecord<RewardPointsHistoryItem>({
  title: (title) => asText(title) ?? '',
  points: asNumber,
});

export const isShortOfPoints = (failure: unknown): boolean =>
  answerOf(failure)?.message_code === 'user.rewardpoints.burn.not_enought_points';

/** Milliseconds to wait for the provider of the points */
const PATIENCE = 30_000;
/** The same if the last known balance will do */
const SHORT_PATIENCE = 2000;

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

  /** Null while loading and without a session */
  readonly points$ = new BehaviorSubject<RewardPointsBalance | null>(null);

  constructor() {
    // A new session drops the balance, and a newer read replaces an older one.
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

  /** From now on, reads the balance after every sign-in and navigation. */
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

  /**
   * The balance before points are spent, for `wereTaken`. A slow or failing read does not keep the member from
   * spending: the last known balance is used. Fails if there is none.
   */
  async balanceBefore(): Promise<number> {
    const known = this.points$.value;
    const balance$ = known
      ? this.readBalance(SHORT_PATIENCE).pipe(catchError(() => of(known)))
      : this.readBalance();
    return (await firstValueFrom(balance$)).value;
  }

  /**
   * After a lost answer: whether the points were taken, compared with the balance before. Fails if the balance
   * cannot be read.
   */
  async wereTaken(points: number, before: number): Promise<boolean> {
    const { value } = await firstValueFrom(this.readBalance());
    return value <= before - points;
  }

  /** Whether the balance is high enough. True while it is unknown: the API checks it again. */
  covers(points: number): boolean {
    const balance = this.points$.value?.value;
    return balance === undefined || balance >= points;
  }

  /** Reads the balance again before it says no: the member may have got points since, such as on another device. */
  async coversNow(points: number): Promise<boolean> {
    if (!this.covers(points)) await this.balanceBefore().catch(() => undefined);
    return this.covers(points);
  }

  getHistoric(): Observable<readonly RewardPointsHistoryItem[]> {
    return this.api.get('/:apiKey/reward-points/get-historic', asList(asHistoryItem));
  }

  /** Pays for an offer. */
  burnOfferPoints({ id }: { id: number }): Observable<unknown> {
    return this.burn(`/:apiKey/reward-points/burn/${pathSegment(id)}`);
  }

  /** Pays for the discounts of the main cart. */
  burnCartPoints(): Observable<unknown> {
    return this.burn('/:apiKey/reward-points/burn-cart');
  }

  /**
   * A second call joins a pending request, so that points are taken once. Completes without a value if the
   * session ends.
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

  /** Asks the provider for the balance, which `points$` then has too. */
  private readBalance(patience = PATIENCE): Observable<RewardPointsBalance> {
    return this.api.get(BALANCE_NOW, asBalance).pipe(
      timeout(patience),
      duringSession(this.store),
      tap((balance) => this.points$.next(balance)),
    );
  }

  /** A failed read is repeated after the next navigation. */
  private read(path: string): Observable<RewardPointsBalance> {
    return this.api.get(path, asBalance).pipe(
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        return EMPTY;
      }),
    );
  }
}
