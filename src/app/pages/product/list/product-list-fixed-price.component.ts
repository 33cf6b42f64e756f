/*
 * Takes families, products and search elements from its parent through required inputs and loads
 * nothing itself. From the families it derives a shorter list that can be drawn without tiles
 * jumping, and it hands a wish to reload back to the parent as an event. The derived list is a
 * signal over the families input, so the parent must pass a new array when children arrive: a
 * change inside the old array goes unnoticed.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import type { PageRecord } from '@core/screens/page-record';
import type { ShopElement } from '@core/shop/place-search-bar.component';
import type { ListedFamily } from '@core/shop/product-list.component';
import type { FoundProduct } from '@core/shop/shop.model';
import { FamilyThumbnailListComponent } from '../../../shared/family/family-thumbnail-list.component';
import { PlaceSearchBarComponent } from '../../../shared/family/place-search-bar.component';
import { ProductThumbnailListComponent } from '../../../shared/product/product-thumbnail-list.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { TilesComponent } from '../../../shared/tile/tiles.component';

/** A family with fixed prices, or the overview of all families */
@Component({
  selector: 'app-product-list-fixed-price',
  imports: [
    EmptyComponent,
    FailedComponent,
    FamilyThumbnailListComponent,
    IconComponent,
    PlaceSearchBarComponent,
    ProductThumbnailListComponent,
    PageLinkDirective,
    TextDirective,
    TilesComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-list-fixed-price.component.html',
  styleUrl: './product-list-fixed-price.component.scss',
})
export class ProductListFixedPriceComponent {
  /**
   * Null is a legal value, but the binding itself can't be left out, because the input is
   * required.
   */
  readonly currentFamily = input.required<ListedFamily | null>();
  readonly families = input.required<readonly ListedFamily[]>();
  /** Products of the current family */
  readonly products = input.required<PageRecord<readonly FoundProduct[]>>();
  readonly elements = input.required<readonly ShopElement[]>();

  /** Up to the first one that is still loading: those below it would move when its tiles arrive. */
  protected readonly shown = computed(() => {
    // A family counts as loading while its children are missing. An empty array is truthy, so a
    // family that loaded without children does not stop the list.
    const loading = this.families().findIndex(({ children }) => !children);
    // With loading at index 2 of five families, slice(0, 3) keeps the first three, the loading one
    // included. Index 0 is a real hit and shows one family, so the test is for below zero, which
    // findIndex gives when nothing is loading.
    return loading < 0 ? this.families() : this.families().slice(0, loading + 1);
  });

  /** The member wants to load the families again. */
  readonly reload = output();
}
