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
 * Where a page has said what it has to say: recommend a partner, or find one on the map. With the class
 * `only-wish-on-phones`, phones do without the map.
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

  /** Undefined until it is known. Where nobody can say, the member may try. */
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
