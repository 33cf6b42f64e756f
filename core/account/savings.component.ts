import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, of } from 'rxjs';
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

  /** In euros: undefined while it is on its way, null when it cannot be had. */
  protected readonly totalSavings = toSignal(
    inject(SavingsService)
      .fetchTotalUserSavings()
      .pipe(catchError(() => of(null))),
  );

  protected trackerValue(target: string) {
    return { savings: this.totalSavings() ?? undefined, target, source: this.source() };
  }
}
