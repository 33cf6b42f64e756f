import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { DateService } from '../forms/date.service';
import { pageRecord } from '../screens/page-record';
import { MakeAWishService, type Recommendation } from './make-a-wish.service';

/** The member's recommendations and their states. */
@Component({
  selector: 'core-account-wish-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountWishListComponent {
  private readonly translations = inject(TranslateService);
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

  /** The programme may use states for which its catalogue has no text. */
  protected textKeyOf({ stateKey }: Recommendation): string | undefined {
    return stateKey && this.translations.instant(stateKey) !== stateKey ? stateKey : undefined;
  }

  /** Day of a recommendation, as 04/03/2021 */
  protected getDate({ date }: { date: { date: string } }): string {
    const [day] = DateService.getDateFromPhpDateObject(date).split(' ');
    return day.split('-').reverse().join('/');
  }
}
