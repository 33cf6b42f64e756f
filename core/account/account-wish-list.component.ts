import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { of } from 'rxjs';
import { DateService } from '../forms/date.service';
import { pageRecord } from '../screens/page-record';
import { MakeAWishService } from './make-a-wish.service';

/** The member's recommendations and their states. */
@Component({
  selector: 'core-account-wish-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountWishListComponent {
  private readonly wishes = inject(MakeAWishService);

  protected readonly answer = pageRecord({
    address$: of(null),
    load: () => this.wishes.getWishList(),
  });
  readonly wishList = computed(() => this.answer.record()?.recommendations);
  /** A member whose list fails may still recommend. */
  readonly isAllowedToRecommend = computed(
    () => this.answer.record()?.isAllowedToRecommend ?? this.answer.state() === 'failed',
  );

  /** Day of a recommendation, as 04/03/2021 */
  protected getDate({ date }: { date: { date: string } }): string {
    const [day] = DateService.getDateFromPhpDateObject(date).split(' ');
    return day.split('-').reverse().join('/');
  }
}
