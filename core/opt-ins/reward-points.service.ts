import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { BehaviorSubject, catchError, combineLatest, filter, of, startWith, switchMap } from 'rxjs';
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

  /** Reads the balance now and after every page, for as long as somebody is signed in. */
  initPointsFetching(): void {
    const navigation$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
    );
    combineLatest([this.authentication.jwt$, navigation$])
      .pipe(
        switchMap(([token]) =>
          // A balance that cannot be read now comes with the next page.
          token ? this.read('/force').pipe(catchError(() => of(this.points$.value))) : of(null),
        ),
      )
      .subscribe((balance) => this.points$.next(balance));
  }

  private read(mode: '' | '/force') {
    return this.http.get<RewardPointsBalance>(`/:apiKey/reward-points/get-points${mode}`);
  }
}
