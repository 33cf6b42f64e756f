import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { StorageService } from '../device/storage.service';
import { isWithin, StoreLocatorService, viewAround } from './store-locator.service';

const grandPlace = { lat: 50.8467, lng: 4.3525 };

describe('viewAround', () => {
  it('knows what a map of this size shows', () => {
    const { bounds, ...view } = viewAround(grandPlace, 15, { width: 800, height: 600 });
    expect(view).toEqual({ zoom: 15, center: grandPlace });
    // As the map library has it
    expect(bounds.southWest.lat).toBeCloseTo(50.83857, 4);
    expect(bounds.southWest.lng).toBeCloseTo(4.33534, 4);
    expect(bounds.northEast.lat).toBeCloseTo(50.85483, 4);
    expect(bounds.northEast.lng).toBeCloseTo(4.36967, 4);
    expect(isWithin(bounds, grandPlace)).toBe(true);
    expect(isWithin(bounds, { ...grandPlace, lng: 4.38 })).toBe(false);
  });
});

describe('StoreLocatorService', () => {
  it('asks for the partners of a piece of the map, and knows the refusal that means none', () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: StorageService, useValue: {} },
      ],
    });
    const service = TestBed.inject(StoreLocatorService);
    const bounds = { southWest: { lat: 50.5, lng: 4 }, northEast: { lat: 51, lng: 5 } };
    service.getPartnersFromBounds({ zoom: 12, center: grandPlace, bounds }).subscribe();
    const call = TestBed.inject(HttpTestingController).expectOne('/:apiKey/partner/search');
    expect(call.request.body).toEqual({
      geoshape: '[[50.5,4],[51,5]]',
      location: '50.84670000,4.35250000',
      limit: 250,
    });
    call.flush({ code: 2, message_code: 'search.error.not_found' });
    expect(service.partners$.value).toEqual([]);
  });
});
