import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Position } from '../partners/detail/partner-position';
import type { PartnersMap } from './store-locator.component';
import { StoreLocatorService } from './store-locator.service';

/**
 * Opens the store locator at a picked address. The view holds a search bar and a map, which may be hidden:
 * the map's zoom is kept.
 */
@Component({
  selector: 'core-home-connected-city-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCitySearchComponent {
  private readonly storeLocator = inject(StoreLocatorService);

  protected map?: PartnersMap;

  onMapReady(map: PartnersMap): void {
    this.map = map;
  }

  async changeMapCoordinates(position: Position | null): Promise<void> {
    if (!position || !this.map) return;
    const { zoom } = this.map.view();
    await this.storeLocator.openAt(this.map.moveTo(position, zoom));
  }
}
