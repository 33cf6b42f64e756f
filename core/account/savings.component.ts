/*
 * Loads the total savings through `pageRecord` and combines them with a target and the `source`
 * input into a value for tracking.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { of } from 'rxjs';
import { SavingsService } from '../orders/savings.service';
import { pageRecord } from '../screens/page-record';

/** The member's total savings in the programme's shops. */
@Component({
  selector: 'core-savings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSavingsComponent {
  private readonly savings = inject(SavingsService);

  readonly displayLinks = input(true);
  /** Page of the card, for tracking */
  readonly source = input<string>();

  /** In euros */
  protected readonly totalSavings = pageRecord({
    address$: of(null),
    load: () => this.savings.fetchTotalUserSavings(),
  });

  protected trackerValue(target: string) {
    // While there is no record, `savings` is undefined instead of null. Savings of 0 are kept,
    // since `??` replaces just null and undefined.
    return { savings: this.totalSavings.record() ?? undefined, target, source: this.source() };
  }
}
