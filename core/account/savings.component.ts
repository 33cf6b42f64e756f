import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, catchError, of, startWith, switchMap } from 'rxjs';
import { SavingsService } from '../orders/savings.service';

/** What the programme has been worth to the member. */
@Component({
  selector: 'core-savings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSavingsComponent {
  readonly displayLinks = input(true);
  /** Where the card stands, for the tracker */
  readonly source = input<string>();

  private readonly savings = inject(SavingsService);
  private readonly attempt$ = new BehaviorSubject<void>(undefined);

  /** In euros: undefined while it is on its way, null when it cannot be had. */
  protected readonly totalSavings = toSignal(
    this.attempt$.pipe(
      switchMap(() =>
        this.savings.fetchTotalUserSavings().pipe(
          startWith(undefined),
          catchError(() => of(null)),
        ),
      ),
    ),
  );

  protected retry(): void {
    this.attempt$.next();
  }

  protected trackerValue(target: string) {
    return { savings: this.totalSavings() ?? undefined, target, source: this.source() };
  }
}
