/*
 * Checks that a picked address opens the store locator only once the map is ready, and that the
 * map's own zoom goes along into the stored view.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { startSession } from '../session/session.testing';
import { DefaultCitySearchComponent } from './city-search.component';
import { viewAround, type MapParams } from './store-locator.service';

it('opens the store locator at the picked address with the zoom of its own map', async () => {
  const { storage } = startSession([]);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const block = TestBed.createComponent(DefaultCitySearchComponent).componentInstance;
  const namur = { lat: 50.47, lng: 4.87 };
  // Serves as both `view` and `moveTo`: without arguments it gives zoom 11, which the component
  // hands back together with the new centre.
  const at = (center = { lat: 51, lng: 4 }, zoom = 11): MapParams =>
    viewAround(center, zoom, { width: 300, height: 200 });

  // There is no map yet: this pick is dropped, not kept for later.
  await block.changeMapCoordinates(namur);
  block.onMapReady({ view: () => at(), moveTo: at, zoomOut: vi.fn() });
  await block.changeMapCoordinates(null);
  expect(navigate).not.toHaveBeenCalled();

  await block.changeMapCoordinates(namur);
  expect(storage.items.get('storeLocatorMapParams')).toMatchObject({ center: namur, zoom: 11 });
  expect(navigate).toHaveBeenCalledExactlyOnceWith('/store-locator');
});
