import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { catchError, map, of } from 'rxjs';
import { MakeAWishService } from '@core/account/make-a-wish.service';
import { TextDirective } from '@core/editors/text.directive';
import type { Position } from '@core/partners/detail/partner-position';
import { StoreLocatorService } from '@core/places/store-locator.service';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { CitySearchBarComponent } from '../../city-search-bar/city-search-bar.component';
import { MaxWishComponent } from '../max-wish/max-wish.component';

/**
 * Foot of a page: recommend a partner, or find one on the map. The class `only-wish-on-phones` hides the map
 * on phones.
 */
@Component({
  selector: 'app-make-a-wish-store-locator',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CitySearchBarComponent,
    IfModulesEnabledDirective,
    MaxWishComponent,
    PageLinkDirective,
    TextDirective,
  ],
  templateUrl: './make-a-wish-store-locator.component.html',
  styleUrl: './make-a-wish-store-locator.component.scss',
})
export class MakeAWishStoreLocatorComponent {
  private readonly storeLocator = inject(StoreLocatorService);

  /** Undefined while loading, true after a failure */
  protected readonly isAllowedToRecommend = toSignal(
    inject(MakeAWishService)
      .getWishList()
      .pipe(
        map((list) => list.isAllowedToRecommend),
        catchError(() => of(true)),
      ),
  );

  protected changeMapCoordinates(position: Position): void {
    void this.storeLocator.openAround(position);
  }
}
