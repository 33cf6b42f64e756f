import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Position } from '../partners/detail/partner-position';
import type { PartnersMap } from './store-locator.component';
import { StoreLocatorService } from './store-locator.service';

/**
 * An address search with a map of its own, which may be hidden: a picked address opens the store locator
 * there. The view feeds it from a search bar and from the map's ready event.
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
