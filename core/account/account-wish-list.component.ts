import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, of } from 'rxjs';
import { DateService } from '../forms/date.service';
import { MakeAWishService, type RecommendationList } from './make-a-wish.service';

/** Who cannot be told what they have recommended may still recommend. */
const UNKNOWN: RecommendationList = { recommendations: [], isAllowedToRecommend: true };

/** The partners that the member has recommended, and what became of them. */
@Component({
  selector: 'core-account-wish-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountWishListComponent {
  private readonly answer = toSignal(
    inject(MakeAWishService)
      .getWishList()
      .pipe(catchError(() => of(UNKNOWN))),
  );

  /** Undefined while it is on its way. */
  readonly wishList = computed(() => this.answer()?.recommendations);
  readonly isAllowedToRecommend = computed(() => this.answer()?.isAllowedToRecommend);

  /** The day of a recommendation: 04/03/2021. */
  protected getDate({ date }: { date: { date: string } }): string {
    const [day] = DateService.getDateFromPhpDateObject(date).split(' ');
    return day.split('-').reverse().join('/');
  }
}
