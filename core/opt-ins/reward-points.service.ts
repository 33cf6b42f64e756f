import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  filter,
  map,
  merge,
  of,
  startWith,
  Subject,
  switchMap,
  type Observable,
} from 'rxjs';
import { isAccepted, refuseUnless, type ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { AuthenticationService } from '../session/authentication.service';

export interface RewardPointsBalance {
  value: number;
}

/** The signed-in member's reward points. */
@Injectable({ providedIn: 'root' })
export class RewardPointsService {
  private readonly authentication = inject(AuthenticationService);
  private readonly http = inject(HttpClient);
  private readonly router = inject(Router);

  /** The balance; null until it is known, and while nobody is signed in. */
  readonly points$ = new BehaviorSubject<RewardPointsBalance | null>(null);

  private readonly fetch$ = new Subject<boolean>();

  /** Reads the balance now and after every page, for as long as somebody is signed in. */
  initPointsFetching(): void {
    const navigation$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(() => true),
      startWith(true),
    );
    combineLatest([this.authentication.jwt$, merge(navigation$, this.fetch$)])
      .pipe(
        switchMap(([token, force]) =>
          // A balance that cannot be read now comes with the next page.
          token
            ? this.read(force ? '/force' : '').pipe(catchError(() => of(this.points$.value)))
            : of(null),
        ),
      )
      .subscribe((balance) => this.points$.next(balance));
  }

  /** Reads the balance again; with `force`, the provider of the points counts it anew. */
  fetchPoints(force = false): void {
    this.fetch$.next(force);
  }

  /** Gives the points that an offer asks for. */
  burnOfferPoints({ id }: { id: number }): Observable<unknown> {
    return this.http.post(`/:apiKey/reward-points/burn/${pathSegment(id)}`, {});
  }

  /** Gives the points that the discounts of the main cart cost. */
  burnCartPoints(): Observable<ApiAnswer | null> {
    return this.http
      .post<ApiAnswer | null>('/:apiKey/reward-points/burn-cart', {})
      .pipe(refuseUnless(isAccepted));
  }

  private read(mode: '' | '/force') {
    return this.http.get<RewardPointsBalance>(`/:apiKey/reward-points/get-points${mode}`);
  }
}
